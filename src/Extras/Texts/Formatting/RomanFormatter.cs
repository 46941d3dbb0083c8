using Engine;
using KZRA.Core;

namespace Quenlatch.Components;

/// <summary>Writes a number into a label as the Romans did: 0 to 3999, and 0 as nothing.</summary>
public sealed class RomanFormatter : SceneComponent
{
    /// <summary>Is added to the number: 1 for those that count from 0.</summary>
    public int valueOffset;
    [Needed] public ILabel target = null!;
    public string format = "{0}";

    public int Value { set => target.Text = string.Format(format, StringUtils.ToRoman(value + valueOffset)); }
}
