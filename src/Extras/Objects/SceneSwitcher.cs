using Engine;

namespace OstrelExtra;

/// <summary>Lets events open a scene.</summary>
public sealed class SceneSwitcher : SceneComponent
{
    public string sceneName = "";

    /// <summary>Opens it beside those that are open; otherwise it takes their place.</summary>
    public bool add;

    public void Switch()
    {
        if (sceneName == Object.Scene?.Name) Log.Error("Trying to load current scene. This will cause infinite loop.", this);
        else Scenes.Load(sceneName, add);
    }
}
