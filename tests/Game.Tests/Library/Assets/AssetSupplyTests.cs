using Engine;
using KZRA.Supports.AssetSupply;

namespace Game.Tests.Library;

public class AssetSupplyTests
{
    [Fact]
    public void Assets_are_given_at_once_or_when_they_are_loaded()
    {
        using GameRun run = Start();
        List<string> got = [];
        SupplySelector<Sprite> coin = new("coin"), gem = new("gem");
        SupplySelector<SceneSprite> sign = new("sign");
        coin.SupplyAsync(true, Take);
        Assert.Equal(["coin"], got);

        using (new AssetSupplySystemSettings.LoadAddressablesDelayScope(500))
        {
            gem.SupplyAsync(true, Take);
            gem.SupplyAsync(true, Take);
            gem.WithdrawFromSupplyAsync(Take);
            sign.SupplyAsync(true, thing => got.Add($"{thing}"));
            Assert.Equal(2, AssetSupplySystemStatics.LoadingCounter_Fast);
        }
        run.Frame(0.4);
        Assert.Single(got);
        run.Frame(0.4);
        Assert.Equal(["coin", "gem", "sign (SceneSprite)"], got);
        Assert.Equal(0, AssetSupplySystemStatics.LoadingCounter_Fast);

        void Take(Sprite? sprite) => got.Add($"{sprite?.Name}");
    }

    [Fact]
    public void An_unload_lets_those_who_wait_go_and_outdates_what_others_keep()
    {
        using GameRun run = Start();
        SupplyEntry gem = System.GetEntry("gem");
        SupplySelector<Sprite> selector = new("gem");
        List<bool> got = [];
        using (new AssetSupplySystemSettings.LoadAddressablesDelayScope(500)) Ask();
        gem.Unload();
        using (new AssetSupplySystemSettings.LoadAddressablesDelayScope(700)) Ask();
        run.Frame(0.6);
        Assert.Equal([false], got);
        run.Frame(0.6);
        Assert.Equal([false, true], got);
        gem.Unload();
        Assert.False(gem.IsLoaded);
        Ask();
        Assert.Equal([false, true, true], got);

        void Ask() => selector.SupplyAsync(true, sprite => got.Add(sprite != null));
    }

    [Fact]
    public void What_failed_is_tried_again()
    {
        using GameRun run = Start();
        ContentFolder.Put("pictures.xml", "<Assets/>");
        List<Sprite?> got = [];
        SupplySelector<Sprite> gem = new("gem");
        gem.SupplyAsync(true, got.Add);
        Assert.Null(Assert.Single(got));
        ContentFolder.Put("pictures.xml", """<Assets><Icon id="gem"/></Assets>""");
        using (var handler = SimpleSupplyHandler<Sprite>.SupplyNow(gem, got.Add)) Assert.Equal("gem", handler.SuppliedObject?.Name);
        Assert.Equal("gem", got[1]?.Name);
        System.AllBundles[0].Deactivate();
        Assert.Equal((false, false), (System.GetEntry("gem").IsActivated, System.GetEntry("gem").IsLoaded));
    }

    [Fact]
    public void Whoever_fails_with_an_asset_keeps_it_from_nobody_else()
    {
        using GameRun run = Start();
        Sprite? got = null;
        using (new AssetSupplySystemSettings.LoadAddressablesDelayScope(500))
        {
            new SupplySelector<Sprite>("gem").SupplyAsync(true, static _ => throw new InvalidOperationException("broken"));
            new SupplySelector<Sprite>("gem").SupplyAsync(true, sprite => got = sprite);
        }
        run.Frame(0.6);
        Assert.Equal("gem", got?.Name);
        Assert.Contains(Log.Lines, static line => line.Text.Contains("broken"));
    }

    private static AssetSupplySystem System => AssetSupplyProjectSettings.Instance.System;

    private static GameRun Start()
    {
        GameRun run = new();
        ContentFolder.Put("pictures.xml", """<Assets><Icon id="coin"/><Icon id="gem"/><Object id="sign"><SceneSprite sprite="coin"/></Object></Assets>""");
        ContentFolder.Put("assets/supplies.xml", """
            <Assets>
              <AssetSupplyProjectSettings id="AssetSupplyProjectSettings" system="system"/>
              <AssetSupplySystem id="system" directBundles="near" addressablesBundles="@far; @broken"/>
              <SupplyBundle id="near">
                <SupplyEntry id="coin" directReference="@pictures#coin" loadOnActivate="false"/>
                <SupplyEntry id="gem" addressablesReference="@pictures#gem" loadOnActivate="false"/>
              </SupplyBundle>
            </Assets>
            """);
        ContentFolder.Put("far.xml", """<SupplyBundle><SupplyEntry id="sign" addressablesReference="@pictures#sign" loadOnActivate="false"/></SupplyBundle>""");
        ContentFolder.Put("broken.xml", """<SupplyBundle><SupplyEntry id="sign" addressablesReference="@pictures#nothing"/></SupplyBundle>""");
        Assert.Empty(ContentCheck.Run("assets/supplies"));
        System.Initialize();
        foreach (SupplyBundle bundle in System.AllBundles) bundle.Activate();
        return run;
    }
}
