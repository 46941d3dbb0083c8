using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using SmartSpawner;

namespace KZRA.Supports.Redirecting;

/// <summary>Knows where on the screen a thing is shown.</summary>
public interface IRedirectSupport_DataToViewProvider
{
    CallbackList<IRedirectSupport_DataToViewProvider> OnReadyChanged { get; set; }
    bool IsReady { get; }
    bool TryGetView(object? data, out EngineObject? view);
}

/// <summary>For lists whose items only stand for what is looked for, such as a set of fleets for a fleet.</summary>
public interface IRedirectSupport_ObjectVerifier
{
    bool Verify(object data, object objectToVerify);
}

/// <summary>Catches the player's eye.</summary>
public interface IRedirectNoticeElement
{
    void Notice();
}

public sealed class RedirectNoticeElement_Basic : SceneComponent, IRedirectNoticeElement
{
    public DesignerEvent? onNotice;

    public void Notice() => onNotice?.Invoke();
}

/// <summary>Belongs to an item to which the player can be led.</summary>
public sealed class RedirectSupport_Notice : SceneComponent
{
    public List<IRedirectNoticeElement> noticeElements = [];

    public void Notice()
    {
        foreach (IRedirectNoticeElement element in noticeElements) element.Notice();
    }
}

/// <summary>Finds the views of lists.</summary>
public sealed class RedirectSupport_ISmartSpawner : SceneComponent, ISpawnerGeneralHandler, IRedirectSupport_DataToViewProvider
{
    /// <summary>Each of them names this one among its general handlers.</summary>
    public List<ASmartListSpawner> spawners = [];

    public IRedirectSupport_ObjectVerifier? objectVerifier;

    private readonly HashSet<ISmartSpawner> _spawned = [];

    public CallbackList<IRedirectSupport_DataToViewProvider> OnReadyChanged { get; set; } = new();

    public bool IsReady { get; private set; }

    public bool TryGetView(object? data, out EngineObject? view)
    {
        view = null;
        if (data == null) return false;
        foreach (ASmartListSpawner spawner in spawners)
        {
            if (!spawner.Exists()) continue;
            foreach ((object item, EngineObject shown) in spawner.DataToView)
                if (Matches(data, item)) return (view = shown) != null;
            if (spawner is not SmartListSpawner_Recycler recycler) continue;
            foreach ((object item, ISpawnerRecyclerHolder holder) in recycler.DataToHolder)
                if (Matches(data, item)) return (view = holder as EngineObject) != null;
        }
        return false;
    }

    void ISpawnerGeneralHandler.AfterSpawn(ISmartSpawner spawner)
    {
        _spawned.Add(spawner);
        Refresh();
    }

    void ISpawnerGeneralHandler.BeforeDespawn(ISmartSpawner spawner)
    {
        _spawned.Remove(spawner);
        Refresh();
    }

    private bool Matches(object data, object item) => objectVerifier?.Verify(data, item) ?? Equals(data, item);

    private void Refresh()
    {
        bool isReady = spawners.TrueForAll(_spawned.Contains);
        if (isReady == IsReady) return;
        IsReady = isReady;
        OnReadyChanged.Invoke(this);
    }
}

/// <summary>Offers to lead the player to what a scroll view holds, once that is there.</summary>
public sealed class RedirectHandlerMono_ScrollAndNotice : ARedirectHandlerMono_Basic
{
    public List<IRedirectSupport_DataToViewProvider> dataToViewSupports = [];
    [Needed] public UiScroll scrollRect = null!;

    protected override bool IsRegisterConditionMet() => dataToViewSupports.TrueForAll(static support => support.IsReady);

    protected override IRedirectHandler CreateHandler() => new RedirectHandler_ScrollAndNotice(scrollRect, dataToViewSupports);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        foreach (IRedirectSupport_DataToViewProvider support in dataToViewSupports) this.Listen(support.OnReadyChanged, OnReadyChanged);
    }

    private void OnReadyChanged(IRedirectSupport_DataToViewProvider support)
    {
        if (support.IsReady) base.OnEnabled();
    }
}

/// <summary>Scrolls to the middle of what the player looks for, and lets it catch the eye.</summary>
public sealed class RedirectHandler_ScrollAndNotice(UiScroll scroll, IReadOnlyList<IRedirectSupport_DataToViewProvider> viewProviders)
    : RedirectHandler<RedirectStep_ScrollAndNotice>, IUpdatee
{
    private const float Patience = 5, LongestScroll = 0.25f, ExtraWaitTime = 1;

    private SceneComponent? _target;
    private Vector2 _from;
    private float _seconds, _timer;

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        _timer += dt;
        if (!_target.Exists())
        {
            Finish();
            return;
        }
        float part = _seconds <= 0 ? 1 : Math.Clamp(_timer / _seconds, 0, 1);
        scroll.Position = Vector2.Lerp(_from, FindGoal(_target), Ease.InOutCubic.At(part));
        if (part < 1) return;
        if (_target.Object.GetInChildren<RedirectSupport_Notice>() is { } notice) notice.Notice();
        else if (_timer <= _seconds + ExtraWaitTime) return;
        // The player may have opened another page meanwhile.
        else Logger.Log<RedirectHandler_ScrollAndNotice>("Failed to notice for {0} with data{1}", HandlingStepT, HandlingStepT?.GenericData);
        Finish();
    }

    protected override bool DoGetShouldHandle_T(RedirectStep_ScrollAndNotice step) => FindView(step.GenericData) != null;

    protected override void DoStartHandling_T(RedirectStep_ScrollAndNotice stepT)
    {
        stepT.CompleteCheck(Patience);
        _target = FindView(stepT.GenericData);
        if (_target == null)
        {
            Logger.Error<RedirectHandler_ScrollAndNotice>("No view for data {0}", stepT.GenericData);
            return;
        }
        (_from, _timer) = (scroll.Position, 0);
        Vector2 way = (FindGoal(_target) - _from) * (scroll.Content?.Size ?? default), screen = (Vector2)Screen.Size / Screen.Scale;
        _seconds = LongestScroll * Math.Min(1, Math.Max(Math.Abs(way.X) / screen.X, Math.Abs(way.Y) / screen.Y));
        Updater.Register(this);
        Listening.Begin(() => Updater.Unregister(this));
    }

    /// <summary>Asked for anew on the way: the target may still be growing into its place.</summary>
    private Vector2 FindGoal(SceneComponent target) =>
        UIUtils.CalculateScrollNormalized(scroll, target.UiRect!, RectPivot.Center, RectPivot.Center);

    private SceneComponent? FindView(object data)
    {
        foreach (IRedirectSupport_DataToViewProvider provider in viewProviders)
            if (provider.TryGetView(data, out EngineObject? view))
                return view as SceneComponent ?? (view as SceneObject)?.GetAll<SceneComponent>().FirstOrDefault();
        return null;
    }

    private void Finish()
    {
        _target = null;
        Listening.End();
        CompleteHandling();
    }
}
