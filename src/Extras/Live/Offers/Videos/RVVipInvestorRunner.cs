/*
 * Plays the investor's visit to match the state of the world's VIP reward, and opens its popup on
 * a press while that reward is available.
 */
using Engine;
using KZRA.Core.MVC;
using Varrow;

namespace Brackwen.RVOfferFeature;

/// <summary>Shows the visit of the older offer among a world's rewards.</summary>
public sealed class RVVipInvestorRunner : View<RewardManager>
{
    [Needed] public InvestorVisit visit = null!;

    public void OnClickerPressed()
    {
        if (Data is { VIPInvestor.IsAvailable.Value: true }) PopupController.Open<VIPInvestorPopup>();
    }

    protected override void Follow(RewardManager data)
    {
        visit.ResetAll();
        // A reward that was already available is shown at once, without waiting for OnAvail.
        if (data.VIPInvestor.IsAvailable) visit.GoIn();
        Listen(data.VIPInvestor.OnAvail, visit.GoIn);
        Listen(data.VIPInvestor.OnConsume, visit.LeaveHappy);
        Listen(data.VIPInvestor.OnReject, visit.LeaveUnhappy);
    }
}
