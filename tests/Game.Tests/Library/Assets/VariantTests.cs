/*
 * Tests how themed values and replacement objects reach a scene. In the first test a VariantSetter
 * on each sign takes its colours from the closest VariantOverrider above it that knows the key,
 * and otherwise from the configs that QuickActivate has switched on. Shown() condenses the four
 * signs into one text, so every step is a change of configs followed by a comparison. The second
 * test swaps scene objects for entries of an asset library bound in the same scene.
 */
using Engine;
using Pellmark.Variant;

namespace Game.Tests.Library;

public class VariantTests
{
    [Fact]
    public void The_nearest_look_that_knows_a_value_counts()
    {
        using OpenScene scene = new("""
            <Rect id="all">
              <Rect id="outer">
                <VariantOverrider config="night"/>
                <Rect id="inner"><VariantOverrider extraConfigs="winter"/><Use template="sign" id="deep"/></Rect>
                <Use template="sign" id="middle"/>
                <Use template="sign" id="free" setter.bypassOverriders="true"/>
              </Rect>
              <Use template="sign" id="top"/>
            </Rect>
            """, """
            <Rect id="sign">
              <UiShape id="shape"/><UiLabel id="label"/>
              <VariantSetter id="setter" entries="UI__Popup__BGColor shape.face; UI__Main__Text__Color_Main label.color"/>
            </Rect>
            <VariantConfig id="winter"><entries><VariantEntry key="UI__Popup__BGColor" value="Color #111111"/></entries></VariantConfig>
            <VariantConfig id="night"><entries>
              <VariantEntry key="UI__Popup__BGColor" value="Color #222222"/><VariantEntry key="UI__Main__Text__Color_Main" value="Color #222222"/>
            </entries></VariantConfig>
            <VariantConfig id="west"><entries><VariantEntry key="UI__Popup__BGColor" value="Color #333333"/></entries></VariantConfig>
            <VariantConfig id="wrong"><entries><VariantEntry key="UI__Popup__BGColor" value="Float 3"/></entries></VariantConfig>
            """);
        // Each pair is shape/label. For deep, winter is nearest and gives the shape 1 but has no
        // label key, so the label falls through to night's 2. The signs free and top get nothing
        // from an overrider and keep their own colours.
        Assert.Equal("1/2 2/2 -/- -/-", Shown());
        VariantConfig west = Assets.Find<VariantConfig>("west")!, winter = Assets.Find<VariantConfig>("winter")!;
        west.QuickActivate(true);
        Assert.Equal("1/2 2/2 3/- 3/-", Shown());
        winter.QuickActivate(true);
        west.QuickActivate(true);
        winter.QuickActivate(false);
        // West is activated again on top of winter, so switching winter off leaves west's 3 in
        // force; deep and middle follow their overriders throughout.
        Assert.Equal("1/2 2/2 3/- 3/-", Shown());
        scene.Get<VariantOverrider>("inner").SetConfig(null);
        // The configs change while outer is inactive, so its signs must catch up when it is
        // switched on again. Night is gone by then, and the labels must return to their own
        // colour.
        scene["outer"].Active = false;
        west.QuickActivate(false);
        scene.Get<VariantOverrider>("outer").SetConfig(winter);
        scene["outer"].Active = true;
        Assert.Equal("1/- 1/- -/- -/-", Shown());
        Assert.Empty(Logged.Errors);
        Assets.Find<VariantConfig>("wrong")!.QuickActivate(true);
        Assert.Equal("1/- 1/- -/- -/-", Shown());
        // The float cannot be used as a colour. Only free and top ask the activated config for
        // this key, hence two errors, while deep and middle still find winter first.
        Assert.Equal(2, Logged.Errors.Count());

        string Shown() => string.Join(' ', new[] { "deep", "middle", "free", "top" }
            .Select(id => $"{Tone(scene.Get<UiShape>(id).Face.Upper)}/{Tone(scene.Get<UiLabel>(id).Color)}"));

        // Greys become their hex digit: #222222 has channels of 34/255, and times 15 that is 2.
        // Other colours become a dash.
        static string Tone(Color color) => color.R == color.G && color.G == color.B ? $"{color.R * 15:0}" : "-";
    }

    [Fact]
    public void Objects_of_the_world_take_the_place_of_others()
    {
        using OpenScene scene = new("""
            <Rect><AssetManagerInstanceBinder assetManager="library"/></Rect>
            <Rect id="tree" position="0 70" size="10 10"/>
            <Rect id="replacer"><VariantObjectReplacer target="tree" selector="pine"/></Rect>
            <Rect id="holder"><Rect id="old"/></Rect>
            <Rect id="filler"><ChestVariantsReplacer><variants><Variant target="holder" selector="chest"/></variants></ChestVariantsReplacer></Rect>
            """, """
            <AssetManager id="library"><groups><AssetGroup id="all">
              <AssetEntry id="pine" source="pine-tree"/><AssetEntry id="chest" source="big-chest"/>
            </AssetGroup></groups></AssetManager>
            <Rect id="pine-tree"/><Rect id="big-chest"/>
            """);
        SceneObject pine = scene.Get<VariantObjectReplacer>("replacer").target;
        // The replacement is loaded under the key pine but carries the name of its source, and it
        // takes over the tree's position.
        Assert.Equal(("pine-tree", 70), (pine.Name, pine.Transform.LocalPosition.Y));
        SceneObject chest = Assert.Single(scene["holder"].Transform.Children).Object;
        // Switching the filler off and on keeps the chest as long as the world is the same; after
        // a new active world is set, the same toggle must remove that chest.
        foreach (int chests in (int[])[0, 1])
        {
            scene["filler"].Active = false;
            if (chests > 0) GameplayVariables.Instance.SetActiveWorld(new());
            scene["filler"].Active = true;
            scene.Wait(0.05);
            Assert.Equal(chests == 0, chest.Exists());
        }
    }
}
