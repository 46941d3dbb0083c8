/// <summary>Forklift drivers are fresh whenever the game begins, and in each new factory.</summary>
public sealed class ForkliftGroupData : AVehicleGroupData
{
    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.OnPrestiged, ResetAwakeEnergy);
        ResetAwakeEnergy();
    }
}
