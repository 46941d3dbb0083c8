using System.Collections;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using KZRA.Core.CallbackLists;

/// <summary>A ramp on which packages slide from one storage into another.</summary>
public sealed class InstantTransporter : SceneComponent
{
    public AStackStorage? src, dst;

    /// <summary>In seconds.</summary>
    public float flyDuration = 1;

    protected override void OnEnabled() => StartRoutine(Transport());

    private IEnumerator Transport()
    {
        while (true)
        {
            if (src.Exists() && dst.Exists() && src.CanRequest(Storage2Action.Pop) && dst.CanRequest(Storage2Action.Push))
                yield return src.MoveTo(dst, flyDuration, height: 0);
            else yield return null;
        }
    }
}

/// <summary>What lies in one storage is in the other at once, as long as there is room.</summary>
public sealed class ImmediateTransporter : SceneComponent
{
    /// <summary>Where the two storages are; a bridge will do, too.</summary>
    public SceneObject? srcObject, dstObject;

    public IStorageController? Src { get; private set; }

    public IStorageController? Dst { get; private set; }

    protected override void OnStarted() => (Src, Dst) = (srcObject?.Get<IStorageController>(), dstObject?.Get<IStorageController>());

    protected override void OnEnabled() => StartRoutine(Transport());

    private IEnumerator Transport()
    {
        while (true)
        {
            if (FindPile(Src) is { } from && FindPile(Dst) is { } to && from.CanRequest(Storage2Action.Pop) && to.CanRequest(Storage2Action.Push))
                yield return from.MoveTo(to, 0);
            yield return null;
        }
    }

    private static AStackStorage? FindPile(IStorageController? storage) => storage is BridgeStorage bridge ? bridge.Target : (storage as AStackStorage).OrNull();
}

/// <summary>Brings packages from the fullest of some storages to the emptiest of others.</summary>
public sealed class InstantMultiTransporter : SceneComponent
{
    /// <summary>In seconds.</summary>
    public float flyDuration = 1;

    public StoragePack? srcPack, dstPack;

    private StackStorageData? _ownLoad;

    public CallbackList<IPackage2> OnPackageTransported { get; set; } = new();

    public static InstantMultiTransporter Create(string label = "Dynamic Instant Multi Transporter") => new SceneObject(label).Add<InstantMultiTransporter>();

    /// <summary>Brings packages that lie nowhere yet. They wait where the transporter stands.</summary>
    /// <param name="destroyOnDone">The transporter goes with the last of them.</param>
    public static InstantMultiTransporter CreateAndTransport(IReadOnlyCollection<IPackage2> packages, IEnumerable<AStackStorage> destinations, bool destroyOnDone)
    {
        InstantMultiTransporter made = Create();
        QuickStackStorage load = made.Object.Add<QuickStackStorage>();
        load.pkgsParent = made.Transform;
        load.Setup(made._ownLoad = new() { capacity = packages.Sum(static package => package.VolumeCost) });
        foreach (IPackage2 package in packages) load.Push(package);
        (made.srcPack, made.dstPack) = (made.Object.Add<StoragePack>(), made.Object.Add<StoragePack>());
        made.srcPack.AddStorage(load);
        foreach (AStackStorage destination in destinations) made.dstPack.AddStorage(destination);
        if (destroyOnDone) made.StartRoutine(made.GoWhenDone());
        return made;
    }

    protected override void OnEnabled() => StartRoutine(Transport());

    protected override void OnDestroyed()
    {
        _ownLoad?.Clear();
        _ownLoad?.DestroyNow();
    }

    private IEnumerator Transport()
    {
        while (true)
        {
            AStackStorage? from = srcPack?.Storages.Where(static one => one.CanRequest(Storage2Action.Pop)).MaxBy(static one => one.NetCount);
            AStackStorage? to = dstPack?.Storages.Where(static one => one.CanRequest(Storage2Action.Push)).MinBy(static one => one.NetCount);
            if (from != null && to != null) yield return from.MoveTo(to, flyDuration, height: 4, OnPackageTransported.Invoke);
            else yield return null;
        }
    }

    private IEnumerator GoWhenDone()
    {
        yield return Wait.Until(() => _ownLoad!.Volume <= 0);
        Object.Destroy();
    }
}
