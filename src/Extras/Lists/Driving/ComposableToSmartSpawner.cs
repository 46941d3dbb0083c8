using Engine;
using KZRA.Core.MVC;
using OstrelExtra.Composition;

namespace SmartSpawner;

/// <summary>Shows a list that a member of its content holds.</summary>
public sealed class ComposableToSmartSpawner : ComposableView<IComposable>
{
    /// <summary>The class of the content and one of its members.</summary>
    public string dataType = "", memberName = "";

    [Needed] public ISmartSpawner smartSpawner = null!;

    private DataMember? _member;

    private DataMember Member => _member ??= new(this, dataType, memberName, isList: true);

    public override void Setup(IComposable data)
    {
        base.Setup(data);
        smartSpawner.SmartSpawn(Member.Read(data) as IEnumerable<object?>);
    }

    public override void TearDown()
    {
        base.TearDown();
        smartSpawner.SmartDespawn();
    }

    protected override Type DoGetComposableDataType() => Member.DataType ?? base.DoGetComposableDataType();

    protected override void OnCreated() => _ = Member;
}
