using Engine;
using Qxv.AssetManager;

namespace Game.Tests.Library;

public class AssetLibraryTests
{
    private const string Pictures = """
        <Assets>
          <Icon id="coin"/><Icon id="gem"/>
          <Object id="sign"><SceneSprite sprite="coin"/></Object>
        </Assets>
        """;

    [Fact]
    public void Groups_are_loaded_by_tag_and_let_go()
    {
        using GameRun run = Start("""
            <groups>
              <AssetGroup id="signs">
                <AssetEntry id="coin" reference="@pictures#coin"/>
                <AssetEntry id="sign" reference="@pictures#sign"/>
              </AssetGroup>
              <AssetGroup id="always"><AssetEntry id="gem" source="@pictures#gem"/></AssetGroup>
            </groups>
            <loadGroups><LoadGroup tag="Main/UI" groups="signs; always"/></loadGroups>
            """);
        AssetManager library = AssetManager.Instance!;
        AssetSelector coin = new("coin");
        Assert.Null(AssetSelector.UseValue<Sprite>(coin));
        int answers = 0;
        library.Load(Tags.Main_UI, () => answers++);
        Assert.Equal(1, answers);
        Assert.Same(Assets.Load<Icon>("pictures#coin"), AssetSelector.UseValue<Sprite>(coin));
        Assert.Same(Assets.Load<SceneSprite>("pictures#sign"), library.Find("sign")!.GetRuntimeAsset<SceneSprite>());
        Assert.Null(library.Find("sign")!.GetRuntimeAsset<Sprite>());
        library.Load(Tags.Main_UI, () => answers++);
        run.Frame(0.9);
        Assert.Equal(1, answers);
        run.Frame(0.2);
        Assert.Equal(2, answers);
        library.Release(Tags.Main_UI);
        Assert.Equal((false, true), (library.Find("coin")!.Loaded, library.Find("gem")!.Loaded));
    }

    [Fact]
    public void Whoever_waits_is_answered_also_when_a_load_fails()
    {
        using GameRun run = Start("""
            <groups>
              <AssetGroup id="signs"><AssetEntry id="coin" reference="@pictures#coin"/><AssetEntry id="gem" reference="@pictures#gem"/></AssetGroup>
            </groups>
            <loadGroups><LoadGroup tag="Main/UI" groups="signs"/></loadGroups>
            """);
        AssetManager library = AssetManager.Instance!;
        ContentFolder.Put("pictures.xml", """<Assets><Icon id="coin"/><Icon id="gem" colour="?"/></Assets>""");
        int answers = 0;
        library.Load(Tags.Main_UI, () => answers++);
        library.Load("Main/Nowhere", () => answers++);
        Assert.Equal((2, false), (answers, library.Find("gem")!.Loaded));
        Assert.Contains(Logged.Errors, static text => text.Contains("Main/Nowhere"));
        ContentFolder.Put("pictures.xml", Pictures);
        library.Load(Tags.Main_UI, () => answers++);
        Assert.Equal((3, true), (answers, library.Find("gem")!.Loaded));
    }

    [Fact]
    public void One_id_means_another_asset_in_each_world_and_in_winter()
    {
        using GameRun run = Start("""
            <groups><AssetGroup id="all">
              <AssetEntry id="coin" source="@pictures#coin"/><AssetEntry id="gem" source="@pictures#gem"/><AssetEntry id="sign" source="@pictures#sign"/>
            </AssetGroup></groups>
            <variants><AssetVariant id="money__v__" variants="coin; gem"/></variants>
            """);
        ContentFolder.Put("winter.xml",
            """<Assets><AssetOverrider id="a">coin gem</AssetOverrider><AssetOverrider id="b">gem sign</AssetOverrider></Assets>""");
        AssetManager library = AssetManager.Instance!;
        AssetSelector money = new("money__v__");
        List<string> seen = [];
        library.OnVariantChanged += (_, index) => seen.Add($"{index} {money.Entry!.ID}");
        library.ApplyVariants(1);
        library.ApplyVariants(5);
        AssetOverrider first = Assets.Find<AssetOverrider>("a")!, second = Assets.Find<AssetOverrider>("b")!;
        first.Activate();
        second.Activate();
        first.Activate();
        first.Deactivate();
        Assert.Equal(["1 gem", "5 coin", "5 gem", "5 sign", "5 gem", "5 coin"], seen);
    }

    private static GameRun Start(string library)
    {
        GameRun run = new();
        ContentFolder.Put("pictures.xml", Pictures);
        ContentFolder.Put("library.xml", $"<AssetManager>{library}</AssetManager>");
        Assert.Empty(ContentCheck.Run("library"));
        Assets.Load<AssetManager>("library")!.InitializeAsInstance();
        return run;
    }
}
