using Engine;
using KZRA.Core.MVC;

namespace OstrelExtra.Debugging;

/// <summary>Makes a template a page of the developers' list. Whatever is written on it finds it.</summary>
public sealed class DebugPage : View<DebugItem_Page>
{
    public string group = "";
    public int groupOrder;
    public int order;
}

public sealed class DebugItem_Page(DebugPage page) : DebugItem("page/" + page.Object.Name)
{
    public DebugPage Page => page;

    public override IEnumerable<string> Words => page.Object.GetAllInChildren<UiLabel>(includeInactive: true).Select(static label => label.Text);
}
