using Engine;

namespace KZRA.Core;

public sealed partial class TextBuilder_V2
{
    public sealed class BuilderConfig
    {
        /// <summary>Writes only when <see cref="Rebuild"/> is called.</summary>
        public bool manualBuild;

        /// <summary>Ignores what is set on parts that are not configured.</summary>
        public bool safeMode = true;
    }

    /// <summary>How one text looks.</summary>
    public class TextConfig
    {
        /// <summary>Shown until another text is set, or the format of what is set.</summary>
        public string text = "{0}";

        /// <summary>Whether {0} stands for what is set.</summary>
        public bool isFormat;
        public bool hasColor;
        public Color color = Color.White;
        public StringAlteration alters;
    }

    public sealed class PartConfig : TextConfig
    {
        /// <summary>The number of the part, from 0.</summary>
        public int index;
    }

    /// <summary>One part of a builder, chosen by designers.</summary>
    public sealed class SerializedPartAccessor
    {
        public TextBuilder_V2? builder;
        public int index;

        public void SetPartTextSafe(string? text) => builder.OrNull()?.SetPartTextSafe(index, text);
    }
}
