using System.Collections;
using Engine;
using Varrow;
using Varrow.Idle;

/// <summary>Opens the chests that wait for the player to watch, one after another, and shows what was in them.</summary>
public sealed class ChestUI : SceneComponent
{
    [Needed] public ChestOpenScreen openScreen = null!;

    private readonly Listening _listening = new();
    private readonly List<ChestCSO> _targetChests = [];

    /// <summary>What was in chests that were opened together.</summary>
    private readonly OrderedDictionary<ChestCSO, List<ChestOpenResult>> _batchResults = [];
    private ChestCSO? _lastOpenChest;
    private bool _isSelfOpening;

    protected override void OnEnabled()
    {
        this.Listen(WorldVisual.OnShown, OnWorldShown);
        this.Listen(openScreen.OnShowCompleted, CheckOpen);
        SetWorld(World.Shown);
    }

    protected override void OnDisabled() => SetWorld(null);

    private void OnWorldShown(WorldVisual visual) => SetWorld(visual.World);

    private void SetWorld(World? world)
    {
        StopRoutines();
        _listening.End();
        _targetChests.Clear();
        _batchResults.Clear();
        if (world?.RewardManager is not { } rewards) return;
        _targetChests.AddRange(rewards.AllNewChests);
        foreach (ChestCSO chest in _targetChests)
        {
            _listening.Begin(chest.OnCountChanged, CheckOpen);
            _listening.Begin(chest.OnBatchOpened, OnBatchOpened);
        }
        StartRoutine(OpenWhenPlayerIsThere(world));
    }

    private IEnumerator OpenWhenPlayerIsThere(World world)
    {
        yield return Wait.Until(static () => GameplayStatics.IsWorldReady);
        // The game can have ended between their coming and their turn.
        RewardCommons.OnBatchingEnded(world);
        CheckOpen();
    }

    private void OnBatchOpened(ChestCSO chest, IReadOnlyList<ChestOpenResult> results)
    {
        if (!_batchResults.TryGetValue(chest, out List<ChestOpenResult>? waiting)) _batchResults.Add(chest, waiting = []);
        waiting.AddRange(results);
        CheckOpen();
    }

    private void CheckOpen()
    {
        if (_isSelfOpening || openScreen.IsAnimating || !GameplayStatics.IsWorldReady) return;
        _isSelfOpening = true;
        try
        {
            if (!TryOpenNext()) ShowNextBatchChestResult();
        }
        finally
        {
            _isSelfOpening = false;
        }
    }

    /// <summary>Opens all chests of one kind before those of the next.</summary>
    private bool TryOpenNext()
    {
        IEnumerable<ChestCSO> inOrder = _targetChests.OrderBy(chest => chest != _lastOpenChest);
        foreach (ChestCSO chest in inOrder.Where(static chest => chest.QueuedOpenCount > 0).ToList())
        {
            if (!chest.OpenChest(out ChestOpenResult? result)) continue;
            _lastOpenChest = chest;
            try
            {
                chest.SendChestResultToOpener(result!);
            }
            catch (Exception failure)
            {
                Log.Exception(failure, this);
            }
            openScreen.ShowResult(chest, result!);
            return true;
        }
        return false;
    }

    private void ShowNextBatchChestResult()
    {
        if (_batchResults.Count == 0) return;
        (ChestCSO chest, List<ChestOpenResult> results) = _batchResults.GetAt(0);
        _batchResults.RemoveAt(0);
        openScreen.ShowResult(chest, new(chest, chest.RewardGenerator, new([.. results.SelectMany(static result => result.rewards.rewards)])));
    }
}

/// <summary>The back key goes on while chests are opened.</summary>
public sealed class ChestEscapeResponder : SceneComponent, IEscapeResponder
{
    public bool HandleEscape() => ChestOpenScreen.Current?.HandleEscape() == true;
}
