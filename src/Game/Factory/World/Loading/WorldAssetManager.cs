using Engine;
using GameFrameworkV1;
using KZRA.Supports.AssetSupply;
using Qxv.AssetManager;

namespace Varrow.Idle;

/// <summary>Brings in what a world shows and plays, and gives it back. Calls back when that is done.</summary>
public sealed class WorldAssetManager : AssetContentSaveless
{
    /// <summary>Seconds for what was loaded to settle.</summary>
    private const double LoadedDelay = 0.1;

    /// <summary>Tags that the world always needs.</summary>
    [Tag] public List<string> mainGroups = [];

    /// <summary>Tags that the world needs while its village is seen.</summary>
    [Tag] public List<string> villageGroups = [];

    /// <summary>Tags that the world needs on some factory levels.</summary>
    public List<PrestigeGroup> newPrestigeGroups = [];

    /// <summary>What is heard in the world.</summary>
    public SupplySelector<SoundClip> backgroundMusicSupply = new();

    /// <summary>Got ready before the world is seen, so that it does not stutter later.</summary>
    public List<SupplySelector<EngineObject>> warmUpSupplies = [];

    public ISupplySelector<SoundClip> BackgroundMusicSupply => backgroundMusicSupply;

    /// <param name="onGroupLoading">With the tags that are still missing, and the one that begins.</param>
    /// <param name="onGroupLoaded">With those that are still missing, and the one that is there.</param>
    public static void LoadMultiple(
        IEnumerable<string> groups, Action? onComplete,
        Action<List<string>, string>? onGroupLoading = null, Action<List<string>, string>? onGroupLoaded = null)
    {
        // A group that is there answers as late as one that has to be fetched: the player need not wait for it.
        ILookup<bool, string> tags = groups.Distinct().ToLookup(AssetManager.Instance!.IsLoaded);
        foreach (string tag in tags[true]) AssetManager.Instance.Load(tag, null);
        List<string> pending = [.. tags[false]];
        if (pending.Count == 0) onComplete?.Invoke();
        foreach (string tag in tags[false])
        {
            onGroupLoading?.Invoke(pending, tag);
            AssetManager.Instance.Load(tag, () =>
            {
                if (!pending.Remove(tag)) return;
                onGroupLoaded?.Invoke(pending, tag);
                if (pending.Count == 0) onComplete?.Invoke();
            });
        }
    }

    /// <summary>Loads what is always needed, also before the game has begun.</summary>
    public void LoadMain(Action? onComplete) => LoadMultiple(mainGroups, onComplete);

    /// <param name="overridePrestigeIndex">In place of the level that the world has.</param>
    public void Load(int? overridePrestigeIndex, Action? onComplete) =>
        LoadMultiple(GroupsOn(overridePrestigeIndex ?? World.PrestigeIndex), () => CompleteLater(onComplete).Forget());

    public void LoadOnPrestige(int prestigeIndex, Action? onComplete) => Load(prestigeIndex, onComplete);

    /// <summary>Gives back what the present level has and that one does not need.</summary>
    public void UnloadOnPrestige(int nextPrestigeIndex, Action? onComplete) =>
        Release(GroupsOn(World.PrestigeIndex).Except(GroupsOn(nextPrestigeIndex)), onComplete);

    public void LoadVillage(Action? onComplete) => LoadMultiple(villageGroups, onComplete);

    public void UnloadVillage(Action? onComplete) => Release(villageGroups, onComplete);

    public void UnloadAll(Action? onComplete) =>
        Release([.. mainGroups, .. villageGroups, .. newPrestigeGroups.SelectMany(level => level.groups.Concat(level.accumulateGroups))],
            onComplete);

    public void WarmUpSupplies(Action? onComplete) => WarmUp(onComplete).Forget();

    private static void Release(IEnumerable<string> groups, Action? onComplete)
    {
        foreach (string tag in groups.Distinct()) AssetManager.Instance!.Release(tag);
        onComplete?.Invoke();
    }

    private static async Task CompleteLater(Action? onComplete)
    {
        await MainThread.Seconds(LoadedDelay);
        onComplete?.Invoke();
    }

    private IEnumerable<string> GroupsOn(int prestigeIndex)
    {
        List<PrestigeGroup> reached = newPrestigeGroups.FindAll(level => level.prestigeIndex <= prestigeIndex);
        reached = [.. reached.OrderBy(level => level.prestigeIndex)];
        return mainGroups.Concat(reached.SelectMany(level => level.accumulateGroups)).Concat(reached.LastOrDefault()?.groups ?? []);
    }

    private async Task WarmUp(Action? onComplete)
    {
        await AssetSupplyProjectSettings.Instance.System.Prepare();
        List<ISupplySelector<EngineObject>> supplies =
        [
            .. warmUpSupplies,
            .. this.FindBeside<AssetContent>().OfType<IWorldAssetWarmUpSupplyProvider>().SelectMany(static provider => provider.GetWarmUpSupplies()),
        ];
        int missing = supplies.Count;
        foreach (ISupplySelector<EngineObject> supply in supplies) supply.SupplyAsync(true, _ => missing--);
        await MainThread.Until(() => missing == 0);
        onComplete?.Invoke();
    }

    public sealed class PrestigeGroup
    {
        /// <summary>The entry holds from this factory level on.</summary>
        public int prestigeIndex;

        /// <summary>Tags that are needed until the next entry's level.</summary>
        [Tag] public List<string> groups = [];

        /// <summary>Tags that are needed from then on.</summary>
        [Tag] public List<string> accumulateGroups = [];
    }
}
