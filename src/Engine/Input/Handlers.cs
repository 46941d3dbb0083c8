namespace Engine;

/// <summary>Finds and calls the components that handle an event.</summary>
internal static class Handlers
{
    /// <summary>The nearest object, here or above, with a component that is on and handles the event.</summary>
    public static SceneObject? Find<T>(SceneObject? from) where T : class
    {
        for (SceneObject? at = from.OrNull(); at != null; at = at.Parent)
            foreach (SceneComponent component in at.Components)
                if (component.IsOn && component is T) return at;
        return null;
    }

    /// <summary>Calls all of an object's components that handle the event.</summary>
    public static void Call<T, TValue>(SceneObject? thing, TValue value, Action<T, TValue> call) where T : class
    {
        if (!thing.Exists()) return;
        for (int i = 0; i < thing.Components.Count; i++)
        {
            SceneComponent component = thing.Components[i];
            if (component.IsOn && component is T handler) Guard.Call(handler, value, call);
        }
    }
}
