using Engine;
using Varrow;

namespace KZRA.Core;

public sealed partial class TextBuilder_V2
{
    /// <summary>A part, the separator or the whole, with what was set while the game runs.</summary>
    public sealed class Texter(TextBuilder_V2 builder, TextConfig config)
    {
        private string? _inputText, _outputText;
        private bool? _overrideHasColor;
        private Color? _inputColor;
        private bool _outputDirty = true;

        public bool IsHidden { get; private set; }

        public string? GetInputText() => _inputText;

        public string? GetOutputText()
        {
            if (!_outputDirty) return _outputText;
            _outputDirty = false;
            return _outputText = CalculateOutput();
        }

        public void SetText(string? input)
        {
            if (input == _inputText) return;
            _inputText = input;
            DoOutputDirty();
        }

        /// <summary>Shows only together with <see cref="SetHasColor"/>.</summary>
        public void SetColor(Color color)
        {
            if (color == _inputColor) return;
            _inputColor = color;
            DoOutputDirty();
        }

        /// <summary>Null leaves it to the configuration.</summary>
        public void SetHasColor(bool? hasColor)
        {
            if (hasColor == _overrideHasColor) return;
            _overrideHasColor = hasColor;
            DoOutputDirty();
        }

        /// <summary>Back to the configured colour.</summary>
        public void TryRevertColor(bool revert)
        {
            if (!revert || _overrideHasColor == null && _inputColor == null) return;
            _overrideHasColor = null;
            _inputColor = null;
            DoOutputDirty();
        }

        public void SetVisible(bool visible) => SetHidden(!visible);

        public void SetHidden(bool hidden)
        {
            if (hidden == IsHidden) return;
            IsHidden = hidden;
            builder.OnTexterChanged(this);
        }

        /// <summary>To be called after a change of the configuration.</summary>
        public void DoOutputDirty()
        {
            _outputDirty = true;
            builder.OnTexterChanged(this);
        }

        private string CalculateOutput()
        {
            string written = AuthoredWords.Read(config.text)!;
            string output = config.isFormat ? string.Format(Localizer.Numbers, written, _inputText) : _inputText ?? written;
            output = config.alters.Alter(output);
            if (_overrideHasColor == true && _inputColor is { } color) return ColorUtils.ColoredText(output, color);
            return _overrideHasColor ?? config.hasColor ? ColorUtils.ColoredText(output, config.color) : output;
        }
    }
}
