using Engine;
using OstrelExtra;

/// <summary>Asks the server for live events.</summary>
[DeclaredOnly]
public sealed class GameEventController : SingletonMono<GameEventController>
{
    public void OnAppResumed() { }
}
