/*
 * Runs WorldAssetManager against inline XML and checks, through the log, which asset groups it
 * loads for a level and releases afterwards. The AssetManager has to become the instance before
 * LoadOnPrestige runs, and frames must pass before completion is asserted.
 */
using Engine;
using Game.Tests.Content;
using Qxv.AssetManager;
using Varrow.Idle;

namespace Game.Tests.Factory;

public class WorldAssetTests
{
    /// <summary>
    /// Entries are out of index order, one lacks prestigeIndex (expected to act as 0) and Shared/UI
    /// repeats, yet is expected once.
    /// </summary>
    private const string Contents = """
        <WorldAssetManager id="assets" mainGroups="Shared/UI; Main/UI; Shared/UI" villageGroups="Main/Village">
          <newPrestigeGroups>
            <PrestigeGroup prestigeIndex="3" groups="Main/Room_5_8"/>
            <PrestigeGroup groups="Main/Room_0" accumulateGroups="Main/Machines"/>
            <PrestigeGroup prestigeIndex="1" groups="Main/Room_1_4" accumulateGroups="Main/Vehicles"/>
          </newPrestigeGroups>
        </WorldAssetManager>
        <AssetManager id="library">
          <loadGroups>
            <LoadGroup tag="Shared/UI"/><LoadGroup tag="Main/UI"/><LoadGroup tag="Main/Machines"/><LoadGroup tag="Main/Vehicles"/>
            <LoadGroup tag="Main/Room_0"/><LoadGroup tag="Main/Room_1_4"/><LoadGroup tag="Main/Room_5_8"/><LoadGroup tag="Main/Village"/>
          </loadGroups>
        </AssetManager>
        """;

    /// <summary>
    /// Level 2 falls between indexes 1 and 3, so it takes Room_1_4 from index 1 plus
    /// accumulateGroups from 0 and 1, but not Room_0.
    /// </summary>
    [Theory]
    [InlineData(-1, "Shared/UI Main/UI")]
    [InlineData(0, "Shared/UI Main/UI Main/Machines Main/Room_0")]
    [InlineData(2, "Shared/UI Main/UI Main/Machines Main/Vehicles Main/Room_1_4")]
    [InlineData(4, "Shared/UI Main/UI Main/Machines Main/Vehicles Main/Room_5_8")]
    public void Each_level_of_a_factory_needs_groups_of_its_own(int level, string expected)
    {
        using ContentRun run = new(Contents);
        Assets.Load<AssetManager>("probe/probe#library")!.InitializeAsInstance();
        bool isDone = false;
        run.Get<WorldAssetManager>().LoadOnPrestige(level, () => isDone = true);
        Assert.Equal(expected, Told("Load"));
        run.Frame(0.2);
        run.Frame(0.2);
        Assert.True(isDone);
        run.Get<WorldAssetManager>().UnloadAll(null);
        // Release order follows the XML, not the index, and includes groups this level never
        // loaded.
        Assert.Equal("Shared/UI Main/UI Main/Village Main/Room_5_8 Main/Room_0 Main/Machines Main/Room_1_4 Main/Vehicles", Told("Release"));
    }

    /// <summary>
    /// Keeps the text after the last space, so group tags must contain none.
    /// </summary>
    private static string Told(string what) =>
        string.Join(' ', Log.Lines.Where(line => line.Text.Contains($"] {what}: ")).Select(line => line.Text[(line.Text.LastIndexOf(' ') + 1)..]));
}
