using Varrow;

namespace KZRA.Core.MVC;

/// <summary>Hands the data of a view, or a member of it, on to a life-cycle view.</summary>
public sealed class ViewToLifecycleView : View<object>
{
    /// <summary>The class of the data.</summary>
    public string dataType = "";

    /// <summary>Left out, the data itself is handed on.</summary>
    public string memberName = "";

    public ILifeCycleView? view;

    private DataMember? _member;

    protected override void OnSetup()
    {
        base.OnSetup();
        view?.SetupGeneric((_member ??= new(this, dataType, memberName)).Read(Data));
    }

    protected override void OnTeardown()
    {
        view?.TearDown();
        base.OnTeardown();
    }
}
