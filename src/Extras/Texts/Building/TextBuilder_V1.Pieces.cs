using Engine;

namespace OstrelExtra;

public sealed partial class TextBuilder_V1
{
    public sealed class PieceValueStatic
    {
        /// <summary>The number of the piece, from 0.</summary>
        public int index;
        public string value = "";

        /// <summary>What is set while the game runs goes in at {0}.</summary>
        public bool useAsFormat;
    }

    public sealed class PieceColor
    {
        public int index;
        public Color value;
    }

    public sealed class ConfigBase
    {
        /// <summary>Writes the label on the same object at every change.</summary>
        public bool autoSetText;

        /// <summary>Lets the objects above recolour the whole.</summary>
        public bool useOverriders;

        /// <summary>Leaves the colours of pieces out.</summary>
        public bool skipColors;

        /// <summary>Ends after the last piece that was set while the game runs.</summary>
        public bool countByDynamicPieces;
        public bool useCountLimit;
        public int countLimit = 2;

        /// <summary>Colours the whole text in <see cref="overrideColor"/>.</summary>
        public bool useOverrideColor;
        public Color overrideColor;

        /// <summary>−1 if there is none.</summary>
        public int FinalCountLimit => useCountLimit ? Math.Max(countLimit, -1) : -1;

        public Color? FinalOverrideColor => useOverrideColor ? overrideColor : null;
    }
}
