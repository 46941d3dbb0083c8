/*
 * Checks the parts that change how graphics look: a fader that drives a group's opacity, material
 * overriders and the graphics that listen to them, a modifier for a whole panel, and gradients.
 * Scenes come from markup, some with materials as a second string. The tests set a property, let
 * time pass where a fade needs it, and read the result from the group, image or mesh.
 */
using Engine;
using KZRA.Core;
using OstrelExtra;
using Varrow;

namespace Game.Tests.Library;

/// <summary>What fades, colours and greys parts of the screen.</summary>
public class LookTests
{
    [Fact]
    public void A_panel_fades_to_the_wanted_side_and_tells()
    {
        using OpenScene scene = new("""
            <Rect id="panel">
              <OnOffFaderMono fadeSpeed="2" onFactor="look.SetValue($value)"/><CanvasGroupModifier id="look"/>
            </Rect>
            """);
        OnOffFaderMono fader = scene.Get<OnOffFaderMono>("panel");
        UiGroup group = scene.Get<UiGroup>("panel");
        List<int> masks = [];
        ((IDataProvider)fader).DataChanged += (_, mask, _) => masks.Add(mask);
        Assert.Equal((1, true), (group.Opacity, group.BlocksHits));

        fader.TargetOn = false;
        fader.TargetOn = false;
        // Setting the same target twice tells listeners once.
        Assert.Equal([2], masks);
        scene.Wait(0.25);
        // At a speed of 2 a quarter of a second takes away 0.5. The group stops taking input as
        // soon as it is no longer fully on.
        Assert.Equal((0.5f, false, false), (MathF.Round(group.Opacity, 3), group.Interactable, group.BlocksHits));
        scene.Wait(0.3);
        // One notice came from the new target. The other 30 fit a fade of 0.5 seconds at 60 frames
        // a second, one for each frame.
        Assert.Equal((0f, 31), (group.Opacity, masks.Count));
        scene.Wait(0.2);
        // Once the fade is over the fader must leave the updater, so that it costs nothing while
        // idle.
        Assert.False(Updater.IsRegistered(fader));

        fader.allowSnapAfterEnable = true;
        fader.Enabled = false;
        fader.Enabled = true;
        fader.TargetOn = true;
        // After being enabled again the fader jumps to its target, with a single notice and no
        // frame played.
        Assert.Equal((1f, 32), (group.Opacity, masks.Count));
        fader.TriggerChanged("default");
        fader.TriggerChanged("unknown");
        // A known name is passed on as its own mask, an unknown one as 0 and without an exception.
        Assert.Equal([1, 0], masks[^2..]);
    }

    [Fact]
    public void A_group_shows_as_much_as_its_number_says()
    {
        using OpenScene scene = new("""<Rect id="panel"><CanvasGroupModifier/></Rect>""");
        CanvasGroupModifier look = scene.Get<CanvasGroupModifier>("panel");
        Assert.True(look.IsOn);
        look.Value = 0.5f;
        // The value reads back as the mean of three features: opacity gives 0.5 and the two
        // switches give 0, so (0.5 + 0 + 0) / 3.
        Assert.Equal((0.5f / 3, false), (look.Value, look.IsOn));
        look.alwaysBlockRaycastOverZero = true;
        look.Value = 0.5f;
        Assert.True(look.CanvasGroup!.BlocksHits);
        look.boolFeatureThreshold = 0.5f;
        look.Value = 0.5f;
        // A value equal to the threshold already counts as on.
        Assert.True(look.CanvasGroup.Interactable);
        look.features = 0;
        // With no features there is nothing to average, so the value reads -1 and the group counts
        // as on.
        Assert.Equal((-1, true), (look.Value, look.IsOn));
    }

    [Fact]
    public void Graphics_listen_to_their_channels_above()
    {
        using OpenScene scene = new("""
            <Rect id="outer">
              <MaterialOverrider channels="Grayscale|Placeholder"/>
              <Rect id="inner">
                <MaterialOverrider channels="Grayscale"/>
                <Rect id="grey"><UiImage/><MaterialOverriding channels="Grayscale" material="grey-paint"/></Rect>
                <Rect id="empty"><UiImage/><MaterialOverriding channels="Placeholder" material="plain-paint"/></Rect>
              </Rect>
            </Rect>
            """, """<Material id="grey-paint" grey="1"/><Material id="plain-paint" color="Stone"/>""");
        MaterialOverrider outer = scene.Get<MaterialOverrider>("outer"), inner = scene.Get<MaterialOverrider>("inner");
        UiImage grey = scene.Get<UiImage>("grey"), empty = scene.Get<UiImage>("empty");
        Assert.Equal("- -", Shown());
        inner.Override = true;
        // Only the grey image reacts, because the inner overrider doesn't carry the Placeholder
        // channel.
        Assert.Equal("grey-paint -", Shown());
        outer.Override = true;
        inner.Override = false;
        // With the inner one off, the outer one still reaches the grey image: a graphic follows
        // every overrider above it that has its channel, not just the nearest.
        Assert.Equal("grey-paint plain-paint", Shown());
        grey.Transform.SetParent(null);
        Assert.Equal("- plain-paint", Shown());
        outer.DestroyNow();
        Assert.Equal("- -", Shown());

        string Shown() => $"{grey.ShownMaterial?.Name ?? "-"} {empty.ShownMaterial?.Name ?? "-"}";
    }

    [Fact]
    public void Several_materials_change_and_come_back()
    {
        using OpenScene scene = new("""
            <Rect id="panel"><GraphicModifier overrideMaterial="light"/><UiImage material="dark"/><Rect id="icon"><UiImage/></Rect></Rect>
            """, """<Material id="light" surface="Light"/><Material id="dark" color="Bark"/>""");
        GraphicModifier modifier = scene.Get<GraphicModifier>("panel");
        UiImage panel = scene.Get<UiImage>("panel"), icon = scene.Get<UiImage>("icon");
        modifier.UseNormalMaterial = true;
        modifier.UseOverrideMaterial = true;
        // The repeated call must not take "light" for the material to go back to; the next check
        // would then miss "dark".
        modifier.UseOverrideMaterial = true;
        Assert.Equal(("light", "light"), (panel.Material?.Name, icon.Material?.Name));
        modifier.UseOverrideMaterial = false;
        Assert.Equal(("dark", null), (panel.Material?.Name, icon.Material?.Name));
        // A duration of 0 applies at once. The colour leaves alpha alone and the next call sets
        // only alpha, so the two add up.
        modifier.CrossfadeColor(Color.Black, 0, false, useAlpha: false);
        modifier.CrossfadeAlpha(0.5f, 0, false);
        Assert.Equal(Color.Black.WithAlpha(0.5f), icon.ShownColor);
    }

    /// <summary>
    /// Brightness is listed corner by corner, the third being the top right. An angle of -315
    /// equals 45 after a full turn, and there two corners lie halfway at 0.5.
    /// </summary>
    [Theory]
    [InlineData("angle=\"0\"", "0 1 1 0")]
    [InlineData("angle=\"90\"", "1 1 0 0")]
    [InlineData("angle=\"45\"", "0.5 1 0.5 0")]
    [InlineData("angle=\"-315\"", "0.5 1 0.5 0")]
    [InlineData("type=\"Corners\" colorTopRight=\"Black\"", "1 1 0 1")]
    public void Colours_run_from_corner_to_corner(string config, string brightness)
    {
        using OpenScene scene = new($"""
            <Rect id="sky" size="100 50"><GradientImage><config {config} color2="Black"/></GradientImage></Rect>
            """);
        // The mesh is read after the resize, so the third corner has to be at half of 200 by 50,
        // not of the size in the markup.
        scene["sky"].UiRect!.SizeDelta = new(200, 50);
        List<UiMesh.Corner> corners = scene.Get<GradientImage>("sky").OwnMesh!.Corners;
        Assert.Equal(brightness, string.Join(' ', corners.Select(corner => corner.Color.R.ToString("0.##"))));
        Assert.Equal(new(100, 25), corners[2].Place);
    }
}
