using Engine;
using Varrow;

namespace OstrelExtra.UI;

// Finds popups by class or template. A closed one waits for the next time.
public partial class APopupController
{
    public T? GetPrefab<T>() where T : APopup => popupPrefabs.OfType<T>().FirstOrDefault();

    /// <summary>In the order in which they were made.</summary>
    public IEnumerable<T> GetInstances<T>(T prefab) where T : APopup =>
        _popupInstances.TryGetValue(prefab, out List<APopup>? instances) ? instances.OfType<T>().Where(EngineObjectExtensions.Exists) : [];

    public T? GetLastInstance<T>() where T : APopup => GetPrefab<T>() is { } prefab ? GetLastInstance(prefab) : null;

    public T? GetLastInstance<T>(T prefab) where T : APopup => GetInstances(prefab).LastOrDefault();

    public T GetOrCreateInstance<T>(T prefab) where T : APopup => GetLastInstance(prefab) ?? CreateInstance(prefab);

    public T CreateInstance<T>(T prefab) where T : APopup
    {
        PopupHolder holder = holderPrefab!.CloneInactive(Object);
        if (!_popupInstances.TryGetValue(prefab, out List<APopup>? instances)) _popupInstances[prefab] = instances = [];
        T popup = prefab.Clone(holder.Object);
        popup.InstanceInfo = new(prefab, instances.Count);
        instances.Add(popup);
        holder.Hold(popup);
        holder.InitPosition();
        holder.events.onHolderVisibilityChanged.Add(OnHolderVisibilityChanged);
        return popup;
    }

    public T? InstantiatePopup<T>() where T : APopup => GetPrefab<T>() is { } prefab ? CreateInstance(prefab) : null;

    /// <summary>Null if there is none of that class.</summary>
    public T? Open<T>(PopupOpenData? data = null, PopupOpenParams prms = default) where T : APopup => OpenPrefab(GetPrefab<T>(), data, prms);

    public T? OpenPrefab<T>(T? prefab, PopupOpenData? data = null, PopupOpenParams prms = default) where T : APopup =>
        prefab.Exists() ? OpenInstance(GetOrCreateInstance(prefab), data, prms) : null;

    public T OpenInstance<T>(T instance, PopupOpenData? data = null, PopupOpenParams prms = default) where T : APopup =>
        DoOpenInstance(instance, data, prms);

    /// <summary>Opens a popup. Wired to buttons.</summary>
    public void OpenPrefab(APopup prefab) => OpenPrefab<APopup>(prefab);
}
