/*
 * Checks how views present an asset that arrives late through a supply selector: a sprite in an
 * image, a spawned copy of a template, a sheet for a label. These three tests hand the view a Slow
 * selector, which only stores the callback, so the test itself delivers the asset by calling
 * Receive. The particle test goes through the project's AssetSupplySystem instead, and there the
 * system must be initialized and its bundles activated before the object is switched on.
 */
using Brackwen;
using Engine;
using GameFrameworkV1;
using KZRA.Supports.AssetSupply;

namespace Game.Tests.Library;

public class SupplyViewTests
{
    [Fact]
    public void An_image_stays_hidden_until_its_picture_arrives()
    {
        using OpenScene scene = new("""<Rect id="a"><UiImage/><SupplySelectorView_ImageSprite/></Rect>""");
        UiImage image = scene.Get<UiImage>("a");
        var view = scene.Get<SupplySelectorView_ImageSprite>("a");
        Slow<Sprite> supply = new();
        view.Setup(supply);
        Assert.False(image.Enabled);
        supply.Receive!(new Sprite());
        Assert.Equal((true, true), (image.Enabled, image.ShownSprite != null));
        view.TearDown();
        // Slow clears Receive only when it is given the delegate it holds, so the null here shows
        // that the view withdrew its own callback.
        Assert.Equal((false, null, null), (image.Enabled, image.ShownSprite, supply.Receive));
    }

    [Fact]
    public void A_copy_stands_as_long_as_the_view_is_set_up()
    {
        using OpenScene scene = new(
            """<Rect id="a" size="300 200"><SupplySelectorView_Spawner_RectTransform spawnStretchRectTransform="true"/></Rect>""", """<Rect id="thing"/>""");
        var view = scene.Get<SupplySelectorView_Spawner_RectTransform>("a");
        List<string> told = [];
        view.OnSpawned += (_, copy) => told.Add($"spawned {copy.Size}");
        view.OnBeforeDespawn += (_, copy) => told.Add($"leaves {copy.Name}");
        Slow<UiRect> supply = new();
        view.Setup(supply);
        UiRect template = Assets.Load<UiRect>("test#thing")!;
        supply.Receive!(template);
        // The same template is delivered twice; the view must keep the one copy and log the second
        // delivery instead of spawning again.
        supply.Receive(template);
        Assert.Single(view.Transform.Children);
        Assert.Contains("multiple spawning", Log.Lines[^1].Text);
        view.TearDown();
        Assert.Empty(view.Transform.Children);
        // The template has no size of its own, so 300 by 200 can only come from stretching to the
        // parent, which must have happened before OnSpawned is raised.
        Assert.Equal([$"spawned {new Vector2(300, 200)}", "leaves thing"], told);
    }

    [Fact]
    public void The_pictures_in_a_text_can_come_later()
    {
        using OpenScene scene = new("""<Rect id="a"><SpriteAssetStringView id="price"/><UiLabel sheet="{price.SpriteAsset}"/></Rect>""");
        Slow<Sheet> supply = new();
        BasicString text = new("<sprite=0>12");
        using SpriteAssetString price = new(supply, text, disposeString: true);
        scene.Get<SpriteAssetStringView>("a").Setup(price);
        Assert.Null(scene.Get<UiLabel>("a").Sheet);
        Sheet sheet = new();
        supply.Receive!(sheet);
        Assert.Same(sheet, scene.Get<UiLabel>("a").Sheet);
    }

    /// <summary>
    /// With spriteIndex 2 an empty list is filled up to that slot, giving three new sprites; two
    /// sprites gain a third, and of three only the last is replaced.
    /// </summary>
    [Theory]
    [InlineData(0, "new new new")]
    [InlineData(2, "old old new")]
    [InlineData(3, "old old new")]
    public void Particles_get_a_picture_in_its_place(int before, string expected)
    {
        using OpenScene scene = new("""<Rect id="a" active="false"><ParticleEffect/><AssetSupplier_ParticleSprite selector="coin" spriteIndex="2"/></Rect>""");
        ParticleEffect particles = scene.Get<ParticleEffect>("a");
        for (int i = 0; i < before; i++) particles.Sprites.Add(new());
        AssetSupplySystem system = AssetSupplyProjectSettings.Instance.System;
        system.Initialize();
        foreach (SupplyBundle bundle in system.AllBundles) bundle.Activate();
        // The object is authored inactive so that the supplier first wakes here, when the bundles
        // can already answer.
        scene["a"].Active = true;
        Assert.Equal(expected, string.Join(' ', particles.Sprites.Select(sprite => sprite.Name == "coin" ? "new" : "old")));
    }

    /// <summary>Answers when the test says so.</summary>
    private sealed class Slow<T> : ISupplySelector<T> where T : class
    {
        public Action<T?>? Receive { get; private set; }

        public string EntryId => "slow";

        public void SupplyAsync(bool allowCache, Action<T?> receive) => Receive = receive;

        public void WithdrawFromSupplyAsync(Action<T?> receive)
        {
            if (Receive == receive) Receive = null;
        }
    }
}
