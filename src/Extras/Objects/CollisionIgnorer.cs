using Engine;

namespace OstrelExtra;

/// <summary>Lets the colliders of two groups pass through each other.</summary>
public sealed class CollisionIgnorer : SceneComponent
{
    public List<Collider> colliders1 = [], colliders2 = [];

    /// <summary>What holds when it wakes up.</summary>
    public Bool3 ignoreOnAwake;

    public void SetIgnore() => ToggleIgnore(true);

    public void SetAllow() => ToggleIgnore(false);

    public void ToggleIgnore(bool b)
    {
        foreach (Collider one in colliders1)
            foreach (Collider other in colliders2)
                if (one.Exists() && other.Exists()) Physics.Ignore(one, other, b);
    }

    protected override void OnCreated()
    {
        if (!ignoreOnAwake.IsNone) ToggleIgnore(ignoreOnAwake.IsTrue);
    }
}
