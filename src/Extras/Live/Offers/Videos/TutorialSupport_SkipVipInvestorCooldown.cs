using Engine;
using GameFrameworkV1;

namespace Brackwen.RVOfferFeature;

/// <summary>Lets the investor come at once when a lesson tells of him.</summary>
public sealed class TutorialSupport_SkipVipInvestorCooldown : AssetContentSaveless
{
    [Needed] public TutorialPhase tutPhase = null!;
    [Needed] public RVOfferTimeProgressor vipInvestorTimeProgressor = null!;

    /// <summary>In seconds.</summary>
    public double timeToSkipTo = 1;

    public void SkipVipInvestorCooldown() => vipInvestorTimeProgressor.SkipRemainingTimeTo(timeToSkipTo);

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(tutPhase.OnShow, SkipVipInvestorCooldown);
    }
}
