namespace Engine;

/// <summary>Turns letters into lines of glyphs. The drawing side brings it, with or without a window.</summary>
public interface ITextShaper
{
    TextLayout Lay(in TextRequest request);
}

/// <summary>What there is to lay out.</summary>
/// <param name="Width">Lines break before they grow wider; infinite if they need not.</param>
/// <param name="FromRight">Lines begin at the right, whatever their first letter is.</param>
public readonly record struct TextRequest(
    StyledText Text, Font? Font, float Size, Sheet? Sheet, Align Align, float Width = float.PositiveInfinity, bool FromRight = false);
