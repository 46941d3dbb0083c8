/*
 * Holds attributes that only carry data on how inspector fields look: colours, boxes, heights,
 * ranges, labels and help texts. Constructors store their arguments or turn them into a Color or
 * Padding, and optional settings are public fields that the place of use sets by name. Drawing is
 * left to whatever reads the attributes.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>A colour, written as red, green, blue or as #RRGGBB.</summary>
public abstract class AColorAttribute : InspectorAttribute
{
    public readonly Color color;

    protected AColorAttribute(float r, float g, float b, float a) => color = new(r, g, b, a);
    /// <summary>
    /// The field is readonly, so only a constructor can hand it over as an out argument.
    /// </summary>
    protected AColorAttribute(string s) => Color.TryParse(s, out color);
}

public sealed class ColorAttribute : AColorAttribute
{
    public ColorAttribute(float r, float g, float b, float a = 1) : base(r, g, b, a) { }
    public ColorAttribute(string s) : base(s) { }
}

/// <summary>
/// Left unsealed because GUIColorStartAttribute derives from it; a type test for this class matches
/// that marker too.
/// </summary>
public class GUIColorAttribute : AColorAttribute
{
    public GUIColorAttribute(float r, float g, float b, float a = 1) : base(r, g, b, a) { }
    public GUIColorAttribute(string s) : base(s) { }
}

/// <summary>Colours all fields up to the one with <see cref="GUIColorEndAttribute"/>.</summary>
public sealed class GUIColorStartAttribute : GUIColorAttribute
{
    public GUIColorStartAttribute(float r, float g, float b, float a = 1) : base(r, g, b, a) { }
    public GUIColorStartAttribute(string s) : base(s) { }
}

public sealed class GUIColorEndAttribute : InspectorAttribute;

public sealed class GUIBoxedAttribute : InspectorAttribute
{
    public readonly Padding padding;

    public GUIBoxedAttribute() { }
    /// <summary>
    /// Vertical comes first: (2, 5) gives 2 at top and bottom, 5 at left and right.
    /// </summary>
    public GUIBoxedAttribute(int paddingV, int paddingH) => padding = new(paddingV, paddingV, paddingH, paddingH);
    public GUIBoxedAttribute(int paddingT, int paddingB, int paddingL, int paddingR) =>
        padding = new(paddingT, paddingB, paddingL, paddingR);
}

public sealed class GUIHeightAttribute(float h) : InspectorAttribute
{
    public readonly float height = h;
    public bool multiply;
}

public sealed class GUISinglePropertyAttribute : InspectorAttribute
{
    public bool boxed;
}

/// <summary>
/// KZRA.Core has an enum of the same name. Inside this namespace the plain name means this one,
/// which takes precedence over the using.
/// </summary>
public enum HelpBoxMsgType { None, Info, Warning, Error }

public sealed class HelpBoxAttribute(string text, HelpBoxMsgType msgType = HelpBoxMsgType.Info) : InspectorAttribute
{
    public readonly string text = text;
    public readonly HelpBoxMsgType msgType = msgType;
}

public sealed class MinMaxAttribute(float min, float max) : InspectorAttribute
{
    public readonly float MinLimit = min, MaxLimit = max;
}

public sealed class NoLabelAttribute : InspectorAttribute;

/// <summary>
/// Derives from Attribute directly, so code that looks for InspectorAttribute does not find it.
/// </summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class ShortNameAttribute(string shortName) : Attribute
{
    public string ShortName => shortName;
}

/// <summary>Shows the fields of a value side by side.</summary>
public sealed class SingleLineAttribute : InspectorAttribute
{
    /// <summary>
    /// Empty rather than null by default, so readers can loop over names and weights whichever
    /// constructor ran.
    /// </summary>
    public readonly string[] specificProps = [];
    public readonly float[] specificWeights = [];
    public readonly bool showOuterLabel = true;
    public float spacing;
    public int initials;

    /// <summary>
    /// Needed for use without arguments, which would otherwise be ambiguous between the string and
    /// float overloads.
    /// </summary>
    public SingleLineAttribute() { }
    public SingleLineAttribute(params string[] props) => specificProps = props;
    public SingleLineAttribute(params float[] weights) => specificWeights = weights;
    /// <summary>
    /// (false, 1, 3) turns the outer label off and sets the weights 1 and 3.
    /// </summary>
    public SingleLineAttribute(bool showOuterLabel, params float[] weights) =>
        (this.showOuterLabel, specificWeights) = (showOuterLabel, weights);
}
