/*
 * Keeps the contents in a list and by id, tells listeners to refresh, and leads contents made at
 * run time through their phases by way of RuntimeContents. Each advance of the phase catches up at
 * once. Between advances, a routine that InitializeAsync starts looks every frame for those who
 * came or went. A failing content makes an advance throw to its caller, while the routine only
 * logs it.
 */
using System.Collections;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra;

namespace Brackwen;

/// <summary>What all contents of the game share: they find one another here, and hear when to reckon everything anew.</summary>
public sealed class GameDomain : AuthoredAsset, IGameDomain, IGameDomainControl
{
    private readonly List<IAssetContent> _assetContents = [];
    private readonly Dictionary<string, IAssetContent> _assetContentsById = [];
    private readonly RuntimeContents _runtimeContents = new();
    private CallbackList? _onDomainRefresh;
    private bool _initializeTriggered;

    public event Action? OnDomainRefresh
    {
        add => _onDomainRefresh += value;
        remove => _onDomainRefresh -= value;
    }

    /// <summary>Opens the domain. From the next frame on it looks after contents that come and go.</summary>
    public async Task InitializeAsync()
    {
        if (_initializeTriggered) throw new InvalidOperationException("Domain already initialized. Why call again? This is big problem.");
        // Set before the wait, so that a second call fails even while the first still waits, and
        // no second routine starts.
        _initializeTriggered = true;
        await MainThread.NextFrame();
        DummyMono.Create("GameDomainMono", null).StartRoutine(CatchUpInEveryFrame());
    }

    /// <summary>
    /// This is the domain's own list, not a copy: SetAssetContentList changes it for whoever holds
    /// it.
    /// </summary>
    public IReadOnlyList<IAssetContent> GetAllAssetContents() => _assetContents;

    /// <summary>
    /// Null for an unknown id, and also for a content that is not a T.
    /// </summary>
    public T? GetAssetContent<T>(string globalContentId) where T : class => _assetContentsById.GetValueOrDefault(globalContentId) as T;

    public void SetAssetContentList(IReadOnlyList<IAssetContent> assetContentList)
    {
        _assetContents.Clear();
        _assetContents.AddRange(assetContentList);
        _assetContentsById.Clear();
        foreach (IAssetContent content in assetContentList)
        {
            // A content without an id stays in the list but can't be found by id; if two share an
            // id, the later one wins.
            if (string.IsNullOrEmpty(content.GlobalContentId)) Log.Error($"Null GlobalContentId: {content}", content);
            else _assetContentsById[content.GlobalContentId] = content;
        }
    }

    public void Refresh() => _onDomainRefresh?.Invoke();

    public void AdvanceRuntimePhase(IGameDomainRuntimeContentPhase phase)
    {
        IGameDomainRuntimeContentPhase current = _runtimeContents.Phase;
        // From WakeUp, for instance, only Begin or Stop is accepted; a refusal leaves the phase as
        // it was.
        if (!_runtimeContents.TryAdvance(phase))
            throw new InvalidOperationException($"{GetType()} can not advance from phase {current} to {phase}");
    }

    public void PrepareForRedata()
    {
        if (!_runtimeContents.TryPrepareForRedata())
            throw new InvalidOperationException($"Can not PrepareForRedata() from current phase {_runtimeContents.Phase}");
    }

    /// <summary>
    /// No step runs yet; the content takes those it has missed at the next catching up.
    /// </summary>
    public void AddRuntimeContent(IRuntimeContent content) => _runtimeContents.Add(content);

    public void RemoveRuntimeContent(IRuntimeContent content) => _runtimeContents.Remove(content);

    private IEnumerator CatchUpInEveryFrame()
    {
        while (true)
        {
            if (_runtimeContents.IsDirty) CatchUp();
            yield return null;
        }
    }

    private void CatchUp()
    {
        // An exception that left the iterator would end it, and no later frame would catch up.
        try
        {
            _runtimeContents.CatchUp();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }
}
