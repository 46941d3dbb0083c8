using Brackwen;
using Engine;
using Varrow;

namespace Game.Tests.Content;

public class PriceSceneTests
{
    [Fact]
    public void A_price_shows_what_is_missing_and_is_there_again_after_a_restart()
    {
        string folder = TestFolder.New();
        using (PriceScene scene = new(folder))
        {
            Assert.Equal("Level 1, 12 cuts a minute, <sprite=0>50 (red), <sprite=0>2 (red)", scene.Saw);
            scene.Click("sell");
            scene.Click("repair");
            scene.Click("saw/buy");
            Assert.Equal("Level 1, 12 cuts a minute, <sprite=0>50, <sprite=0>2 (red)", scene.Saw);
            scene.Click("repair");
            scene.Click("saw/buy");
            Assert.Equal("Level 2, 24 cuts a minute, <sprite=0>100 (red), <sprite=0>4 (red)", scene.Saw);
            SaveLoadStatics.TriggerSaveStart(new(), false);
            BinaryDataStorageShared.SaveAll().GetAwaiter().GetResult();
        }
        using (PriceScene scene = new(folder)) Assert.Equal("Level 2, 24 cuts a minute, <sprite=0>100 (red), <sprite=0>4 (red)", scene.Saw);
    }

    private sealed class PriceScene : IDisposable
    {
        private readonly GameRun _run;
        private readonly SceneObject _card;

        public PriceScene(string folder)
        {
            _run = new(folder: folder);
            _card = Scenes.Load("prices")!.Roots[0].Find("popup")!;
            _run.Play(1);
        }

        public string Saw => string.Join(", ", _card.Find("saw")!.GetAllInChildren<UiLabel>()
            .Where(label => !label.Text.StartsWith("Band")).Select(label => label.Text + (label.Edge.A == 0 && label.Text.Contains("sprite") ? " (red)" : "")));

        public void Click(string id)
        {
            RawInput.Click("popup/" + id);
            _run.Frame(0.1);
            _run.Frame(0.1);
        }

        public void Dispose() => _run.Dispose();
    }
}
