using Brackwen;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow;

namespace Game.Tests.Content;

public class SavingTests
{
    private const string Contents = """
        <LevelCSO id="level"/>
        <LevelCSO id="untouched"/>
        <VariableDoubleCSO id="gold" startValue="5"/>
        <ConditionGroupCSO id="rich"><entries><ConditionGroupEntry numberValue="gold" numberCompareWith="50"/></entries></ConditionGroupCSO>
        """;

    [Fact]
    public void Contents_are_as_they_were_when_the_game_starts_again()
    {
        string folder = TestFolder.New();
        using (ContentRun run = new(Contents, folder))
        {
            run.Save();
            Assert.Equal("LatestSave_GameVersion_Game LatestSave_Time_Game __level__ probe/probe#gold", Keys(run));
            run.Get<LevelCSO>("level").SetLevel(7);
            run.Get<VariableDoubleCSO>("gold").SetCurrentValue(60);
            run.Save();
            Assert.Equal("LatestSave_GameVersion_Game LatestSave_Time_Game __level__ probe/probe#gold probe/probe#level", Keys(run));
        }
        using (ContentRun run = new(Contents, folder))
        {
            Assert.Equal((7, 1, 60, true), (run.Get<LevelCSO>("level").Level, run.Get<LevelCSO>("untouched").Level,
                run.Get<VariableDoubleCSO>("gold").Value, run.Get<ConditionGroupCSO>("rich").Meets));
            run.Get<LevelCSO>("level").ResetLevel();
            run.Save();
            Assert.Equal("LatestSave_GameVersion_Game LatestSave_Time_Game __level__ probe/probe#gold", Keys(run));
        }

        static string Keys(ContentRun run) =>
            string.Join(' ', new BinaryPersistentDataStorage(run.SaveFile).Data.Select(entry => entry.Key).Where(key => key is not ("probe/universe" or "__save__"))
                .Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Nothing_of_one_player_stays_when_another_signs_in()
    {
        using ContentRun run = new(Contents);
        run.Get<LevelCSO>("level").SetLevel(7);
        run.Get<VariableDoubleCSO>("gold").SetCurrentValue(60);
        run.Save();
        BinaryDataStorage storage = BinaryDataStorageShared.Get(run.SaveFile);
        PersistentData gold = new();
        gold.Set("CurrentValue", 20d);
        storage.Data = new();
        storage.Set("LatestSave_GameVersion_Game", "1.12.0");
        storage.SetData("probe/probe#gold", gold);

        run.Contents.Redata();
        Assert.Equal((1, 20, false),
            (run.Get<LevelCSO>("level").Level, run.Get<VariableDoubleCSO>("gold").Value, run.Get<ConditionGroupCSO>("rich").Meets));
        run.Save();
        Assert.False(storage.HasData("probe/probe#level"));
    }

    [Fact]
    public void Whoever_fails_to_save_keeps_the_last_state_and_stops_nobody()
    {
        using ContentRun run = new("""<Stubborn id="stubborn"/><LevelCSO id="level"/>""");
        run.Save();
        run.Get<Stubborn>("stubborn").Fails = true;
        run.Get<LevelCSO>("level").SetLevel(2);
        SaveLoadToken token = new();
        SaveLoadStatics.TriggerSaveStart(token, false);
        Assert.True(token.HasFailed);
        BinaryDataStorageShared.SaveAll().GetAwaiter().GetResult();
        PersistentData saved = new BinaryPersistentDataStorage(run.SaveFile).Data;
        Assert.Equal((1, 2),
            (saved.Get<PersistentData>("probe/probe#stubborn").Get<int>("Good"), saved.Get<PersistentData>("probe/probe#level").Get<int>("Level")));
    }

    [Fact]
    public void Records_of_older_versions_are_taken_over_once()
    {
        string folder = TestFolder.New();
        using (GameRun run = new(folder: folder))
        {
            BinaryDataStorage storage = BinaryDataStorageShared.Get(FileUtils.GetDocumentPath("probe.dat"));
            PersistentData machine = new(), upgrades = new(), machines = new();
            upgrades.Set("Level", 7);
            machine.Set("Upgrades", upgrades);
            machines.Set("Machine", new List<PersistentData> { new(), machine });
            storage.Set("Machines", machines);
            storage.Set("Misc", 1);
            storage.Set("LatestSave_GameVersion_Game", "1.11.9");
            storage.Save();
        }
        using (ContentRun run = new($"""
            {Contents}
            <ContentSavePathMapping id="mapping">
              <entries>
                <ContentSavePathMapEntry newAssets="level" oldSaveKeyPath="root.Machines.Machine$saw[1].Upgrades" oldContentType="Saw"/>
                <ContentSavePathMapEntry newAssets="untouched" oldSaveKeyPath="root.Machines.Machine$saw[2].Upgrades"/>
              </entries>
            </ContentSavePathMapping>
            """, folder, mapping: "@probe/probe#mapping"))
        {
            BinaryDataStorage storage = BinaryDataStorageShared.Get(run.SaveFile);
            Assert.Equal((7, 1, false), (run.Get<LevelCSO>("level").Level, run.Get<LevelCSO>("untouched").Level, storage.HasData("Misc")));
            Assert.Equal(["[Brackwen.AssetContentSaveLoadHandler] Index 2 out of range for list Machine"], Logged.Errors);
            run.Save();
        }
        using (ContentRun run = new(Contents, folder)) Assert.Equal(7, run.Get<LevelCSO>("level").Level);
    }

    [Theory]
    [InlineData("1.12.0", "1.11.9", 1)]
    [InlineData("1.12.0", "1.12", 1)]
    [InlineData("1.12.0", "1.12.1", -1)]
    [InlineData("1.9", "1.10", -1)]
    [InlineData("1.a", "1.0", 0)]
    public void Versions_are_compared_by_their_numbers(string a, string b, int expected) =>
        Assert.Equal(expected, VersionComparer.Compare(a, b));
}

internal sealed class Stubborn : AssetContent
{
    public bool Fails { get; set; }

    protected override void DoSave(PersistentData data)
    {
        data.Set("Good", Fails ? 0 : 1);
        if (Fails) throw new InvalidOperationException();
    }
}
