using System.Text;
using System.Text.RegularExpressions;
using Brackwen.OrderFeature;
using Drawing;
using Engine;
using Game.Tests.Factory;
using PowerUp_2024;
using Varrow;

namespace Game.Tests.Screens;

/// <summary>Every screen in upright, wide and small windows, in English and in languages that are longer, shorter and written from the right.</summary>
public sealed partial class ScreenFitTests
{
    private static readonly Vector2Int[] Windows = [new(1080, 1920), new(1920, 1080), new(800, 600)];

    /// <summary>Made of the English texts.</summary>
    private static readonly Dictionary<LanguageCode, Func<string, string>> MadeUp = new()
    {
        [LanguageCode.Finnish] = static word => word + word[..(int)MathF.Round(word.Length * 0.4f)].ToLowerInvariant(),
        [LanguageCode.Hebrew] = static word => string.Concat(word.Select(static letter => (char)('א' + letter % 22))),
        [LanguageCode.Chinese] = static word => string.Concat(word.Chunk(3).Select(static part => "木工场大小金车林门人"[part[0] % 10])),
    };

    [Fact]
    public void Every_text_can_be_read_and_every_button_be_hit()
    {
        DrawingSide.Install();
        using WholeGame game = new(scene: "yard");
        Localizer localizer = Localizer.Instance;
        localizer.resources = [.. localizer.resources, .. MadeUp.Select(pair => Translate(localizer.Default, pair.Key, pair.Value))];
        StringBuilder faults = new();
        foreach (LanguageCode language in MadeUp.Keys.Prepend(LanguageCode.English))
            foreach (Vector2Int window in Windows)
            {
                localizer.Language = language;
                Screen.Resize(window);
                foreach ((string name, Func<SceneObject?> open) in Screens())
                {
                    SceneObject? screen = open();
                    for (int i = 0; i < 8; i++) game.Frame();
                    foreach (string fault in ScreenFaults.Find(screen ?? PopupController.Instance!.Container!.Current!.Object).Distinct())
                        faults.AppendLine($"{name}, {language}, {window.X} x {window.Y}: {fault}");
                    PopupController.Instance!.Container!.DismissAllPopups();
                    SheetController.Instance!.Dismiss(false);
                    game.Frame();
                }
            }
        Assert.True(faults.Length == 0, faults.ToString());
    }

    /// <summary>How to open each; null for a popup.</summary>
    private static IEnumerable<(string Name, Func<SceneObject?> Open)> Screens()
    {
        yield return ("main", static () => Scenes.FindComponent<MainUI>()!.Object);
        yield return ("orders", static () => Popup<OrdersPopup_New>());
        yield return ("settings", static () => Popup<SettingsPopup>());
        yield return ("boosts", static () => Popup<PowerUpsPopup>());
        yield return ("managers", static () => Popup<MultiSupervisorsPopup>());
        yield return ("next factory", static () => Popup<PrestigePopup>());

        static SceneObject? Popup<T>() where T : Popup
        {
            PopupController.Instance!.Show<T>(animated: false);
            return null;
        }
    }

    private static LocaleResource Translate(LocaleResource english, LanguageCode language, Func<string, string> translate) => new()
    {
        language = language,
        others = [.. english.Keys.Select(key => new LocaleEntry(key, Word().Replace(english.Get(key)!.ValueText, match => translate(match.Value))))],
    };

    /// <summary>Neither a place for a value nor a mark-up.</summary>
    [GeneratedRegex(@"(?<![{<\w/=#])[A-Za-z']{2,}(?![\w}>=:])")]
    private static partial Regex Word();
}
