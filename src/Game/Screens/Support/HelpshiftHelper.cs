using Engine;

/// <summary>The help desk.</summary>
[DeclaredOnly]
public sealed class HelpshiftHelper
{
    private HelpshiftHelper() { }

    public static HelpshiftHelper Instance { get; } = new();

    public void Setup() { }

    public void ShowSingleFAQ(string id) { }

    public void ShowFAQSection(string id) { }
}
