using Engine;
using GameFrameworkV1;
using PiggyBank_v3;
using Varrow.Idle;

/// <summary>Fills the pig, as if the player had spent very many diamonds.</summary>
public sealed class DebugPanel_PiggyBank : SceneComponent
{
    private const double Plenty = 1e9;

    public void Fill()
    {
        World.Main?.Compositions.FindBeside<PiggyBankV3Manager>().FirstOrDefault()?.Add(Plenty);
    }
}
