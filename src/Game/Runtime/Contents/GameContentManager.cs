using Engine;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;
using Phase = Brackwen.IGameDomainRuntimeContentPhase;

namespace Brackwen;

/// <summary>
/// Wakes all contents of the game, loads and saves them and puts them to rest. Each step is over for all contents before
/// the next one begins; one that fails ends it there.
/// </summary>
public sealed partial class GameContentManager : AuthoredAsset, IContentManager
{
    public List<ContentGroup> contentGroups = [];

    private readonly List<Member> _members = [];
    private List<IAssetContent>? _allAssetContents;
    private IGameDomainControl _gameDomainControl = null!;
    private bool _initializeTriggered, _isTerminated;

    /// <summary>Whoever depends on others comes after them.</summary>
    public IReadOnlyList<IAssetContent> GetAllAssetContents() => _allAssetContents ??= Gather();

    public async Task InitializeAsync(IGameDomain domain, IServices services)
    {
        if (_initializeTriggered) throw new NotImplementedException();
        _initializeTriggered = true;
        _gameDomainControl = (IGameDomainControl)domain;
        _gameDomainControl.SetAssetContentList(GetAllAssetContents());
        OpenStorages();
        await NextFrame();

        BindContexts(domain, services);
        RunAll("InitBind", static content => content.InitBind());
        RunAll("WakeUp", static content => content.WakeUp());
        _gameDomainControl.AdvanceRuntimePhase(Phase.WakeUp);
        await NextFrame();

        LoadAll();
        RunAll("Begin", static content => content.Begin());
        _gameDomainControl.AdvanceRuntimePhase(Phase.Begin);
        SaveLoadStatics.OnSaveStart += OnSaveStart;
    }

    public void Redata()
    {
        _gameDomainControl.PrepareForRedata();
        RunAll("BeforeRedata", static content => content.BeforeRedata());
        _gameDomainControl.AdvanceRuntimePhase(Phase.BeforeRedata);
        RunAll("RedataReset", static content => content.RedataReset());
        _gameDomainControl.AdvanceRuntimePhase(Phase.RedataReset);
        LoadAll();
        RunAll("AfterRedata", static content => content.AfterRedata());
        _gameDomainControl.AdvanceRuntimePhase(Phase.AfterRedata);
    }

    public void Terminate()
    {
        _isTerminated = true;
        SaveLoadStatics.OnSaveStart -= OnSaveStart;
        if (!_initializeTriggered) return;
        RunAll("Stop", static content => content.Stop());
        _gameDomainControl.AdvanceRuntimePhase(Phase.Stop);
        RunAll("Shutdown", static content => content.Shutdown());
        _gameDomainControl.AdvanceRuntimePhase(Phase.Shutdown);
        _members.Clear();
    }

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

    private void BindContexts(IGameDomain domain, IServices services)
    {
        Universe universe = GetAllAssetContents().OfType<Universe>().FirstOrDefault()
            ?? throw new InvalidOperationException("Missing 1 Universe content");
        Dictionary<AssetContent, (SavedGroup, IContentFunctioningContext)> places = [];
        foreach (SavedGroup group in _savedGroups)
        {
            GameContentFunctioningContext context = new(domain, services, universe, group.Group.world);
            foreach (AssetContent content in group.Group.contentBags.SelectMany(bag => bag.Contents)) places.Add(content, (group, context));
        }
        foreach (AssetContent content in GetAllAssetContents().Cast<AssetContent>())
        {
            (SavedGroup group, IContentFunctioningContext context) = places[content];
            content.BindContext(context);
            _members.Add(new(content, group.SaveLoadHandler));
        }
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
