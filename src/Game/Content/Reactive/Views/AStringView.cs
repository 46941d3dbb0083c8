using KZRA.Core.MVC;

namespace GameFrameworkV1;

/// <summary>Common ground of views that follow a text.</summary>
public abstract class AStringView : View<IString>
{
    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data == null) return;
        Data.OnValueChanged += Bind;
        Bind(Data);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        if (Data != null) Data.OnValueChanged -= Bind;
    }

    /// <summary>At once, and whenever the text changes.</summary>
    protected abstract void Bind(IString data);
}
