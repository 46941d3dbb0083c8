using Engine;
using SupervisorV2;
using Varrow;
using Varrow.Idle;

/// <summary>Gives cards without chests, and teaches managers without waiting for them.</summary>
public sealed class SupervisorBench : SceneComponent
{
    [Needed] public World world = null!;

    /// <param name="cards">Such as <c>olga 10</c>.</param>
    public void GiveCards(string cards)
    {
        (SupervisorGrowthModule growth, int amount) = Read(cards);
        growth.CardResource.AddAmount(amount);
    }

    /// <param name="level">Such as <c>olga 3</c>; hires her if need be.</param>
    public void Teach(string level)
    {
        (SupervisorGrowthModule growth, int reached) = Read(level);
        growth.DebugSetLevel(reached);
    }

    public void OpenAll() => PopupController.Open<MultiSupervisorsPopup>();

    public void Open(string id) => world.SupervisorManager.FindSupervisor(id)?.DisplayModule.OpenSupervisorPopup(true, false);

    private (SupervisorGrowthModule Growth, int Number) Read(string text)
    {
        string[] parts = text.Split(' ');
        return (world!.SupervisorManager.FindSupervisor(parts[0])!.GrowthModule, int.Parse(parts[1]));
    }
}
