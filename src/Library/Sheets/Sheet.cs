namespace Varrow;

/// <summary>Shows one thing of the world in detail. The <see cref="SheetController"/> picks it by the class of the data.</summary>
public abstract class Sheet<T> : LifeCycleView<T>, ISheet where T : ISheetData
{
    public event Action<ISheet>? OnBeginShow;

    public event Action<ISheet>? OnDismissed;

    // For sheets that take their time. Others are there at once, and gone at once.

    public virtual event Action<ISheet>? OnShown { add { } remove { } }

    public virtual event Action<ISheet>? OnBeginDismiss { add { } remove { } }

    /// <summary>What it is rehearsed with: something that it could show now.</summary>
    protected virtual T? Example => default;

    public void Show(T data)
    {
        Object.Active = true;
        Setup(data);
        OnBeginShow?.Invoke(this);
    }

    void ISheet.ShowGeneric(object data) => Show((T)data);

    void ISheet.Rehearse()
    {
        if (Example is not { } example) return;
        Object.Active = true;
        Setup(example);
        TearDown();
        Object.Active = false;
    }

    public virtual void Dismiss(bool animate)
    {
        TearDown();
        if (!animate) Object.Active = false;
        OnDismissed?.Invoke(this);
    }
}
