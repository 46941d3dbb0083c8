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
