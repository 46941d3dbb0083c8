using Engine;

namespace Varrow;

public static class PopupControllerStatics
{
    [RunState] private static readonly Dictionary<Type, AbstractPopupController> Found = [];

    /// <summary>The active one of that class; null if no scene has one, or nobody plays.</summary>
    public static T? FindControllerInstance<T>() where T : AbstractPopupController
    {
        if (!Surroundings.Instance.HasInterface) return null;
        if (Found.GetValueOrDefault(typeof(T)).OrNull() is T known) return known;
        T? controller = Scenes.FindComponent<T>();
        if (controller != null) Found[typeof(T)] = controller;
        return controller;
    }
}
