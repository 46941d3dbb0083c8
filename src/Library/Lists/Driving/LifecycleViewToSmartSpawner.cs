using Engine;
using KZRA.Core.MVC;
using Varrow;

namespace SmartSpawner;

/// <summary>Shows a list that a member of its data holds.</summary>
public class LifecycleViewToSmartSpawner : LifeCycleView<object>
{
    /// <summary>The class of the data and one of its members.</summary>
    public string dataType = "", memberName = "";

    [Needed] public ISmartSpawner smartSpawner = null!;

    private DataMember? _member;

    public override void Setup(object data)
    {
        base.Setup(data);
        DoSetup();
        Spawn();
    }

    public override void TearDown()
    {
        base.TearDown();
        DoTeardown();
        Despawn();
    }

    /// <summary>Looks for the member, once: what is wrong with its name shows as soon as the scene opens.</summary>
    protected virtual void TryInit() => _member ??= new(this, dataType, memberName, isList: true);

    protected virtual void DoSetup() { }
    protected virtual void DoTeardown() { }

    protected virtual IEnumerable<object?>? GetSpawnList()
    {
        TryInit();
        return _member!.Read(Data) as IEnumerable<object?>;
    }

    protected void Spawn() => smartSpawner.SmartSpawn(GetSpawnList());

    protected void Despawn() => smartSpawner.SmartDespawn();

    protected override void OnCreated() => TryInit();
}
