namespace OstrelExtra.Composition;

/// <summary>Met while something calls for the player. Buttons that lead there wear a badge.</summary>
public abstract class NotiCSO : AConditionCSO
{
    /// <summary>Comes before the news of the condition.</summary>
    public event Action<NotiCSO>? OnNotiChanged;

    public abstract bool HasNoti { get; }

    public override bool Meets => HasNoti;

    public override void CheckCondition()
    {
        base.CheckCondition();
        CheckNoti();
    }

    /// <summary>Reckons anew and tells of a change.</summary>
    public virtual void CheckNoti() { }

    /// <summary>For features: something on which the badge depends has changed.</summary>
    public void ManuallyCheckNoti() => CheckCondition();

    protected void InvokeNotiChanged()
    {
        OnNotiChanged?.Invoke(this);
        InvokeConditionChanged();
    }
}

public sealed class NotiCSOView : ConditionCSOView<NotiCSO>
{
    public bool HasNoti => Meets;
}
