using System.Reflection;
using Engine;

namespace Varrow;

public abstract partial class AbstractPopupController
{
    /// <summary>By the classes under which they are asked for. Templates stay in here until they are needed.</summary>
    private readonly Dictionary<Type, Popup> _type2Popup = [];

    private List<Popup>? _popupPrefabs;

    /// <summary>All that it can show are known.</summary>
    private bool _isCollected;

    /// <summary>All popups that authors gave it.</summary>
    public IReadOnlyList<Popup> PopupPrefabs => _popupPrefabs ??=
        [.. popups.Concat(popupPrefabContainers.SelectMany(static container => container.Popups)).Distinct()];

    /// <summary>Opens another file of popups, or makes another popup. To do all that at once takes longer than a frame.</summary>
    /// <returns>False if there is nothing left to do.</returns>
    public bool Prepare()
    {
        if (!earlyPopupInstantiation) return false;
        foreach (PopupPrefabsContainer container in popupPrefabContainers)
            if (container.OpenNext()) return true;
        if (!_isCollected) CollectPopups();
        return MakeNext();
    }

    private void CollectPopups()
    {
        _isCollected = true;
        Dictionary<Type, Popup> templates = [];
        foreach ((Type type, Popup popup) in OwnPopups().Concat(PopupPrefabs.Select(static popup => (popup.GetType(), popup))))
            templates[type] = popup;
        foreach ((Type type, Popup popup) in templates) _type2Popup.TryAdd(type, popup);
    }

    private bool MakeNext()
    {
        foreach ((Type type, Popup popup) in _type2Popup)
        {
            if (!popup.Object.IsTemplate) continue;
            Keep(popup, type);
            return true;
        }
        return false;
    }

    /// <summary>Makes the popup that is shown from now on.</summary>
    private Popup Keep(Popup template, Type type) => _type2Popup[type] = Named(template.CloneInactive(Object), template, "Prefab Instance");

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
        if (!_isCollected && !_type2Popup.ContainsKey(type))
        {
            // The player doesn't wait for all others.
            if (FindTemplate(type) is { } template) _type2Popup[type] = template;
            else CollectPopups();
        }
        if (!_type2Popup.TryGetValue(type, out Popup? popup)) return null;
        return popup.Object.IsTemplate ? Keep(popup, type) : Unused(popup);
    }

    private Popup? FindTemplate(Type type)
    {
        foreach (PopupPrefabsContainer container in popupPrefabContainers)
            if (container.Find(type) is { } popup) return popup;
        return popups.FindLast(popup => popup.GetType() == type);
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
