namespace Engine.Tests;

public class DebugPanelTests
{
    [Fact]
    public void A_pressed_button_answers_once()
    {
        using GameRun run = new();
        int gold = 0;
        DebugPanel panel = new("cheats", p =>
        {
            p.BeginScroll(300);
            p.Label($"Gold {gold}");
            if (p.Button("More")) gold += 10;
            if (p.Button("More")) gold += 100;
            p.End();
        })
        { IsOpen = true };
        panel.Press("More");
        Assert.Single(DebugPanel.Open).Build();
        string elements = string.Join(", ", panel.Elements.Select(e => $"{e.Kind} {e.Text}".Trim()));
        Assert.Equal("Scroll, Label Gold 10, Button More, Button More, End", elements);
        Assert.Throws<ArgumentException>(() => panel.Press("Less"));
    }
}
