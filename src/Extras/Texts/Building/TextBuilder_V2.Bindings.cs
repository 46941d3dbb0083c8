using Engine;

namespace KZRA.Core;

/// <remarks>Content files bind these members.</remarks>
public sealed partial class TextBuilder_V2
{
    public string? P0_Text { set => GetPartTexter(0)?.SetText(value); }
    public Color P0_Color { set => GetPartTexter(0)?.SetColor(value); }
    public bool P0_HasColor { set => GetPartTexter(0)?.SetHasColor(value); }
    public bool P0_RevertColor { set => GetPartTexter(0)?.TryRevertColor(value); }
    public bool P0_Visible { set => GetPartTexter(0)?.SetVisible(value); }
    public bool P0_Hidden { set => GetPartTexter(0)?.SetHidden(value); }

    public string? P1_Text { set => GetPartTexter(1)?.SetText(value); }
    public Color P1_Color { set => GetPartTexter(1)?.SetColor(value); }
    public bool P1_HasColor { set => GetPartTexter(1)?.SetHasColor(value); }
    public bool P1_RevertColor { set => GetPartTexter(1)?.TryRevertColor(value); }
    public bool P1_Visible { set => GetPartTexter(1)?.SetVisible(value); }
    public bool P1_Hidden { set => GetPartTexter(1)?.SetHidden(value); }

    public string? P2_Text { set => GetPartTexter(2)?.SetText(value); }
    public Color P2_Color { set => GetPartTexter(2)?.SetColor(value); }
    public bool P2_HasColor { set => GetPartTexter(2)?.SetHasColor(value); }
    public bool P2_RevertColor { set => GetPartTexter(2)?.TryRevertColor(value); }
    public bool P2_Visible { set => GetPartTexter(2)?.SetVisible(value); }
    public bool P2_Hidden { set => GetPartTexter(2)?.SetHidden(value); }

    public string? P3_Text { set => GetPartTexter(3)?.SetText(value); }
    public Color P3_Color { set => GetPartTexter(3)?.SetColor(value); }
    public bool P3_HasColor { set => GetPartTexter(3)?.SetHasColor(value); }
    public bool P3_RevertColor { set => GetPartTexter(3)?.TryRevertColor(value); }
    public bool P3_Visible { set => GetPartTexter(3)?.SetVisible(value); }
    public bool P3_Hidden { set => GetPartTexter(3)?.SetHidden(value); }

    public string? P4_Text { set => GetPartTexter(4)?.SetText(value); }
    public Color P4_Color { set => GetPartTexter(4)?.SetColor(value); }
    public bool P4_HasColor { set => GetPartTexter(4)?.SetHasColor(value); }
    public bool P4_RevertColor { set => GetPartTexter(4)?.TryRevertColor(value); }
    public bool P4_Visible { set => GetPartTexter(4)?.SetVisible(value); }
    public bool P4_Hidden { set => GetPartTexter(4)?.SetHidden(value); }

    public string? P5_Text { set => GetPartTexter(5)?.SetText(value); }
    public Color P5_Color { set => GetPartTexter(5)?.SetColor(value); }
    public bool P5_HasColor { set => GetPartTexter(5)?.SetHasColor(value); }
    public bool P5_RevertColor { set => GetPartTexter(5)?.TryRevertColor(value); }
    public bool P5_Visible { set => GetPartTexter(5)?.SetVisible(value); }
    public bool P5_Hidden { set => GetPartTexter(5)?.SetHidden(value); }

    public Color Final_Color { set => GetFinalTexter().SetColor(value); }
    public bool Final_HasColor { set => GetFinalTexter().SetHasColor(value); }
}
