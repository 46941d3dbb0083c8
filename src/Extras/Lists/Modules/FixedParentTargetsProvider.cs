using Engine;
using KZRA.Core;

namespace SmartSpawner;

/// <summary>Puts every item into a place of its own. It stands among the target providers and the general handlers.</summary>
public sealed class FixedParentTargetsProvider : SceneComponent, ISpawnerTargetProvider, ISpawnerGeneralHandler
{
    /// <summary>What an author put there goes before the first list comes.</summary>
    public bool clearOnInit = true;

    /// <summary>A new list takes the place of the one before.</summary>
    public bool despawnPreviousBeforeSpawn = true;

    /// <summary>A parent for each item, in order.</summary>
    [Authored] private Transform[] _parents = [];

    private bool _hasInit;

    public void BeforeSpawn(ISmartSpawner spawner)
    {
        if (!_hasInit && clearOnInit)
            foreach (Transform parent in _parents) parent.ClearChildren(immediate: true);
        _hasInit = true;
        if (despawnPreviousBeforeSpawn) spawner.SmartDespawn();
    }

    public bool ShouldProvideParentFor(ISmartSpawner spawner, object? data, int index) => true;

    public Transform? ProvideParent(ISmartSpawner spawner, object? data, int index)
    {
        if (index >= 0 && index < _parents.Length) return _parents[index];
        Logger.Error<FixedParentTargetsProvider>("Index {0} is out of parent size", index);
        return null;
    }
}
