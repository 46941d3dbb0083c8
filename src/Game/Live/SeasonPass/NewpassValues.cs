using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

// What conditions and views ask of a season pass.

/// <summary>The player has paid for the pass above.</summary>
public sealed class NewpassHasPremiumValue : BoolCSO
{
    public CallbackList<NewpassHasPremiumValue> OnPremiumChanged { get; set; } = new();

    public Newpass Pass { get; private set; } = null!;

    [field: Saved("HasPremium")] public bool HasPremium { get; private set; }

    public override bool Value => HasPremium;

    protected override void OnParentSet() => Pass = RequireNearestParent<Newpass>();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Pass.OnPremiumChanged, Check);
        Check();
    }

    private void Check()
    {
        if (HasPremium == Pass.HasPremium) return;
        HasPremium = !HasPremium;
        OnPremiumChanged.Invoke(this);
        InvokeValueChanged();
    }
}

/// <summary>Marks a pass that is sold in a popup of an older make.</summary>
public sealed class NewpassAntique : BoolCSO
{
    public bool isAntique;

    public override bool Value => isAntique;
}

/// <summary>Points for the season can be won in live events.</summary>
public sealed class IsNewpassPointRewardActiveCSO : BoolCSO
{
    [Saved("_value")] private bool _value;

    public bool AllowMilestonePassPoints => NewpassMainManager.Instance?.CurrentPass is { IsActive: true, ExternalXP.XPFromEvent: true };

    public override bool Value => _value;

    protected override void DoResume()
    {
        base.DoResume();
        foreach (Newpass pass in NewpassMainManager.Instance?.passes ?? []) Listen(pass.Active.OnActiveChanged, Check);
        Check();
    }

    private void Check()
    {
        _value = AllowMilestonePassPoints;
        InvokeValueChanged();
    }
}

/// <summary>How many levels of the pass above the player has reached.</summary>
public sealed class NewpassLevelIndex : IntCSO
{
    public Newpass Pass { get; private set; } = null!;

    public int LevelIndex => Pass.Levels.LevelIndex;

    public override int Value => LevelIndex;

    protected override void OnParentSet() => Pass = RequireNearestParent<Newpass>();

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(Pass.Levels.OnLevelChanged, InvokeValueChanged);
    }
}
