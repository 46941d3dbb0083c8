using System.Reflection;
using Engine;

namespace Varrow;

public abstract partial class AbstractPopupController
{
    /// <summary>By the classes under which they are asked for. Templates stay in here until they are needed.</summary>
    private readonly Dictionary<Type, Popup> _type2Popup = [];

    private List<Popup>? _popupPrefabs;

    /// <summary>All popups that authors gave it.</summary>
    public IReadOnlyList<Popup> PopupPrefabs => _popupPrefabs ??=
        [.. popups.Concat(popupPrefabContainers.SelectMany(static container => container.Popups)).Distinct()];

    private void CollectPopups()
    {
        foreach ((Type type, Popup popup) in OwnPopups().Concat(PopupPrefabs.Select(static popup => (popup.GetType(), popup))))
            _type2Popup[type] = popup;
        if (!earlyPopupInstantiation) return;
        foreach ((Type type, Popup popup) in _type2Popup)
            if (popup.Object.IsTemplate) _type2Popup[type] = Named(popup.CloneInactive(Object), popup, "Prefab Instance");
    }

    /// <summary>The popups that a derived class has as members, by the members' types.</summary>
    private IEnumerable<(Type, Popup)> OwnPopups()
    {
        foreach (PropertyInfo property in GetType().GetProperties(ReflectionUtils.CommonBindings))
            if (typeof(Popup).IsAssignableFrom(property.PropertyType) && property.GetValue(this) is Popup popup)
                yield return (property.PropertyType, popup);
        foreach (FieldInfo field in GetType().GetFields(ReflectionUtils.CommonBindings))
            if (typeof(Popup).IsAssignableFrom(field.FieldType) && field.GetValue(this) is Popup popup)
                yield return (field.FieldType, popup);
    }

    private Popup? FindPopup(Type type)
    {
        if (!_type2Popup.TryGetValue(type, out Popup? popup)) return null;
        return popup.Object.IsTemplate ? _type2Popup[type] = Named(popup.Clone(Object), popup, "Prefab Instance") : Unused(popup);
    }

    /// <summary>The popup itself, or a copy for one time if it is shown already.</summary>
    private Popup Unused(Popup popup) => Container.Popups.Contains(popup) ? MakeInstance(popup) : popup;

    private Popup MakeInstance(Popup popup)
    {
        Popup instance = Named(popup.Clone(Object), popup, "Instance");
        instance.IsInstance = true;
        return instance;
    }

    private static Popup Named(Popup copy, Popup original, string kind)
    {
        copy.Name = $"{original.Name} ({kind})";
        return copy;
    }
}
