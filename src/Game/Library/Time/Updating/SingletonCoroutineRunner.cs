namespace OstrelExtra;

/// <summary>Routines on it outlive the scene that brought it.</summary>
public sealed class SingletonCoroutineRunner : SingletonMono<SingletonCoroutineRunner>
{
    protected override void OnNewSingletonInstance() => Object.KeepAcrossScenes();
}
