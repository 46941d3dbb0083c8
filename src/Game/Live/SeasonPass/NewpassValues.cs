using OstrelExtra.Composition;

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
