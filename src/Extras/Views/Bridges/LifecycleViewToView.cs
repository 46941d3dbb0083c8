using Varrow;

namespace KZRA.Core.MVC;

/// <summary>Hands the data of a life-cycle view, or a member of it, on to a view.</summary>
public sealed class LifecycleViewToView : LifeCycleView<object>
{
    /// <summary>Hands on the data itself.</summary>
    public bool selfData;

    /// <summary>The class of the data and one of its members.</summary>
    public string dataType = "", memberName = "";

    public IView? view;

    private DataMember? _member;

    public override void Setup(object data)
    {
        base.Setup(data);
        view?.SetupGeneric(selfData ? data : (_member ??= new(this, dataType, memberName)).Read(data));
    }

    public override void TearDown()
    {
        base.TearDown();
        view?.TearDown();
    }
}
