using KZRA.Core.MVC;

namespace GameFrameworkV1;

/// <summary>Common ground of views that follow a text.</summary>
public abstract class AStringView : View<IString>
{
    protected override void Follow(IString data, bool follow)
    {
        data.Follow(Bind, follow);
        if (follow) Bind();
    }

    /// <summary>At once, and whenever the text changes.</summary>
    protected abstract void Bind();
}
