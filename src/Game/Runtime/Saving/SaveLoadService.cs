namespace Brackwen;

/// <summary>Decides when the game saves.</summary>
public sealed class SaveLoadService : GameService, ISaveLoadService
{
    public void RequestSave(SaveRequestSource source) { }

    protected override Task DoInitializeAsync() => Task.CompletedTask;

    protected override void DoTerminate() { }
}
