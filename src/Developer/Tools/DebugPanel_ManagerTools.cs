/*
 * Each public method hands a change to ForEach, which applies it to the growth module of each
 * supervisor in question. The top popup decides who that is: one supervisor, those in the
 * switched-on views, or all of the shown world when neither popup is on top.
 */
using Engine;
using GameFrameworkV1;
using SupervisorV2;
using SupervisorV2.Popups;
using SupervisorV2.Views;
using Varrow;
using Varrow.Idle;

/// <summary>Changes cards and levels of the managers whom a popup shows, or else of all in the world where the player is.</summary>
public sealed class DebugPanel_ManagerTools : SceneComponent
{
    private const string Context = "debug_tool";

    /// <summary>
    /// The count stops at zero: 3 cards less 5 leaves 0.
    /// </summary>
    public void ShiftCards(double amount, bool positive = true) =>
        ForEach(growth => growth.CardResource.SetAmount(Math.Max(0, growth.CardResource.Amount.Value + (positive ? amount : -amount))));

    public void SetCards(double amount) => ForEach(growth => growth.CardResource.SetAmount(amount));

    /// <summary>
    /// The cast drops fractions toward zero, so level 4 plus 1.5 gives 5.
    /// </summary>
    public void ShiftLevels(double amount, bool positive = true) =>
        ForEach(growth => growth.DebugSetLevel((int)(growth.ActualLevel.Value + (positive ? amount : -amount))));

    /// <summary>0 is for those who are not hired.</summary>
    public void SetLevels(double amount) => ForEach(growth => growth.DebugSetLevel((int)amount));

    private static IEnumerable<Supervisor?> IterateSupervisors() => PopupController.Top switch
    {
        SupervisorPopup_v2 popup => [popup.ViewData?.Supervisor],
        MultiSupervisorsPopup popup =>
            popup.Object.GetAllInChildren<SupervisorView_v2>().Where(static view => view.IsOn).Select(static view => view.Data).Distinct(),
        _ => World.Shown?.SupervisorManager.AllSupervisors ?? [],
    };

    private static void ForEach(Action<SupervisorGrowthModule> change)
    {
        using ResourceContextual.AllScope scope = new(Context, null);
        // The array fixes the selection before the first change, so changes can't disturb the
        // enumeration. Null entries and supervisors without a growth module are skipped.
        foreach (Supervisor? supervisor in IterateSupervisors().ToArray())
            if (supervisor?.GrowthModule is { } growth) change(growth);
    }
}
