using Engine;
using Varrow.Idle;

namespace Varrow;

/// <summary>A panel over everything else. A controller shows it; it closes itself.</summary>
[DeclaredOnly]
public abstract class Popup : SceneComponent, IDataProvider
{
    public event Action<IDataProvider, int, object?>? DataChanged { add { } remove { } }

    public object? PopupData => null;

    /// <summary>Another popup covers it.</summary>
    public bool IsPaused => false;

    /// <summary>From 0, hidden, to 1.</summary>
    public float VisibleRatio => 0;

    /// <summary>The one that the player sees.</summary>
    public World? World => GameplayVariables.Instance.GetActiveWorld();

    public virtual IReadOnlyList<string> BindingFilters => [];

    public void Dismiss(bool animated, float duration) { }

    /// <summary>At once, or as soon as it is fully shown.</summary>
    public void RequestDismiss() { }

    public Type GetDataType() => GetType();

    public object GetData() => this;

    public void TriggerChanged(int mask) { }

    public void TriggerChangeAll() { }

    public virtual void OnCloseButtonClicked() { }

    protected virtual void OnBeginShow(object? data, bool animated) { }
    protected virtual void OnShown() { }
    protected new virtual void OnPaused() { }
    protected new virtual void OnResumed() { }

    /// <summary>Comes back to the front without having been hidden.</summary>
    protected virtual void OnResumedActive() { }
    protected virtual void OnBeginDismiss(bool animated, float duration) { }
    protected virtual void OnDismissed() { }
}
