using Engine;
using GameFrameworkV1;
using Phase = Brackwen.IGameDomainRuntimeContentPhase;

namespace Brackwen;

/// <summary>
/// Wakes contents, loads and saves them and puts them to rest. Each step is over for all contents before the next one begins;
/// one that fails ends it there.
/// </summary>
public abstract partial class AbstractContentManager : AuthoredAsset
{
    public List<ContentGroup> contentGroups = [];

    private readonly List<Member> _members = [];

    /// <summary>Those that have anything to save: one in five, so a save takes less of its frame.</summary>
    private readonly List<Member> _savers = [];
    private List<IAssetContent>? _allAssetContents;
    private bool _initializeTriggered, _isTerminated;

    /// <summary>Names the contents in their save files.</summary>
    protected abstract string Label { get; }

    /// <summary>All contents, each behind those that it depends on.</summary>
    public IReadOnlyList<IAssetContent> GetAllAssetContents() => _allAssetContents ??= Gather();

    /// <summary>Loads everything anew, because the save files hold another player's data.</summary>
    public virtual void Redata()
    {
        RunAll("BeforeRedata", static content => content.BeforeRedata());
        Advance(Phase.BeforeRedata);
        RunAll("RedataReset", static content => content.RedataReset());
        Advance(Phase.RedataReset);
        LoadAll();
        RunAll("AfterRedata", static content => content.AfterRedata());
        Advance(Phase.AfterRedata);
    }

    public void Terminate()
    {
        _isTerminated = true;
        SaveLoadStatics.OnSaveStart -= OnSaveStart;
        if (!_initializeTriggered) return;
        RunAll("Stop", static content => content.Stop());
        Advance(Phase.Stop);
        RunAll("Shutdown", static content => content.Shutdown());
        Advance(Phase.Shutdown);
        _members.Clear();
        _savers.Clear();
    }

    protected async Task Initialize(Func<ContentGroup, IContentFunctioningContext> getContext)
    {
        if (_initializeTriggered) throw new InvalidOperationException("The contents can start only once.");
        _initializeTriggered = true;
        OpenStorages();
        await NextFrame();

        BindContexts(getContext);
        RunAll("InitBind", static content => content.InitBind());
        RunAll("WakeUp", static content => content.WakeUp());
        Advance(Phase.WakeUp);
        await NextFrame();

        LoadFirst();
        RunAll("Begin", static content => content.Begin());
        Advance(Phase.Begin);
        SaveLoadStatics.OnSaveStart += OnSaveStart;
    }

    /// <summary>Called when all contents have taken a step.</summary>
    protected virtual void Advance(Phase phase) { }

    /// <summary>What is loaded tells nobody: those who keep copies of it must read it anew.</summary>
    protected virtual void OnLoaded() { }

    /// <summary>The scene can close while its contents still wake up.</summary>
    private async Task NextFrame()
    {
        await MainThread.NextFrame();
        if (_isTerminated) throw new OperationCanceledException();
    }

    private List<IAssetContent> Gather()
    {
        List<IAssetContent> contents = [.. contentGroups.SelectMany(group => group.contentBags).SelectMany(bag => bag.Contents).Distinct()];
        AssetContentSortUtils.SortByLifecycleDependency(contents);
        return contents;
    }

    private void BindContexts(Func<ContentGroup, IContentFunctioningContext> getContext)
    {
        Dictionary<AssetContent, (SavedGroup, IContentFunctioningContext)> places = [];
        foreach (SavedGroup group in _savedGroups)
        {
            IContentFunctioningContext context = getContext(group.Group);
            foreach (AssetContent content in group.Group.contentBags.SelectMany(bag => bag.Contents)) places.Add(content, (group, context));
        }
        foreach (AssetContent content in GetAllAssetContents().Cast<AssetContent>())
        {
            (SavedGroup group, IContentFunctioningContext context) = places[content];
            content.BindContext(context);
            _members.Add(new(content, group.SaveLoadHandler));
        }
        _savers.AddRange(_members.Where(static member => member.Content is IAssetContentSaving { HasPersistentData: true }));
    }

    private void RunAll(string step, Action<IContentLifecycle> run)
    {
        foreach (Member member in _members) Guard(member.Content, step, run);
    }

    /// <summary>Names the content that failed: the exception alone does not.</summary>
    private static void Guard(AssetContent content, string step, Action<AssetContent> run)
    {
        try
        {
            run(content);
        }
        catch
        {
            Log.Error($"Exception from {content} on {step}", content);
            throw;
        }
    }

    private readonly record struct Member(AssetContent Content, AssetContentSaveLoadHandler SaveLoadHandler);
}
