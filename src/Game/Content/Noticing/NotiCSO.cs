using KZRA.Core.CallbackLists;

namespace OstrelExtra.Composition;

/// <summary>Met while something calls for the player. Buttons that lead there wear a badge.</summary>
public abstract class NotiCSO : AConditionCSO
{
    /// <summary>Comes before the news of the condition.</summary>
    public CallbackList<NotiCSO> OnNotiChanged { get; set; } = new();

    /// <summary>Whether there was something to call for when it was last checked.</summary>
    [field: Reset] public bool HasNoti { get; private set; }

    public override bool Meets => HasNoti;

    public override void CheckCondition()
    {
        base.CheckCondition();
        CheckNoti();
    }

    /// <summary>Reckons anew and tells of a change.</summary>
    public void CheckNoti()
    {
        bool hasNoti = FindNoti();
        if (hasNoti == HasNoti) return;
        HasNoti = hasNoti;
        OnNotiChanged.Invoke(this);
        InvokeConditionChanged();
    }

    /// <summary>For features: something on which the badge depends has changed.</summary>
    public void ManuallyCheckNoti() => CheckCondition();

    protected abstract bool FindNoti();
}

public sealed class NotiCSOView : ConditionCSOView<NotiCSO>
{
    public bool HasNoti => Meets;
}
