using Engine;

namespace OstrelExtra;

/// <summary>Shows how far an area is covered, as when something is painted or wiped bit by bit, and knows when it is enough.</summary>
public sealed class TextureMask
{
    public static readonly Color MaskedColor = Color.Red;

    public readonly float doneThreshold;

    private readonly Color _clearColor;
    private readonly float[] _masked, _nonMaskable;

    // Sums of the two.
    private double _maskedCount, _nonMaskableCount;

    /// <param name="doneRatio">How much of what can be covered is enough, from 0 to 1.</param>
    public TextureMask(int width, int height, float doneRatio, Color clearColor = default)
    {
        (Tex, doneThreshold, _clearColor) = (new(width, height), doneRatio, clearColor);
        (_masked, _nonMaskable) = (new float[width * height], new float[width * height]);
        Reset();
    }

    /// <summary>How an amount goes together with what is there.</summary>
    public enum MaskOperation { Set = 0, Shift = 1, Max = 2, Min = 3 }

    /// <summary>The covered part in the mask's colour, as strong as it is covered.</summary>
    public Picture Tex { get; }

    /// <summary>The covered part of what can be covered.</summary>
    public float maskedRatio
    {
        get
        {
            double maskable = _masked.Length - _nonMaskableCount;
            return maskable <= 0 ? 1 : (float)Math.Clamp(_maskedCount / maskable, 0, 1);
        }
    }

    /// <summary>How near it is to being enough, from 0 to 1.</summary>
    public float doneRatio => doneThreshold == 0 ? 1 : Math.Clamp(maskedRatio / doneThreshold, 0, 1);

    public bool isDone => maskedRatio >= doneThreshold;

    public void Reset()
    {
        Array.Clear(_masked);
        Array.Clear(_nonMaskable);
        _maskedCount = _nonMaskableCount = 0;
        for (int i = 0; i < _masked.Length; i++) Show(i, _clearColor);
    }

    /// <summary>The number of a pixel; false outside the picture.</summary>
    public bool GetIndex(int x, int y, out int i)
    {
        i = x + y * Tex.Width;
        return x >= 0 && x < Tex.Width && y >= 0 && y < Tex.Height;
    }

    /// <param name="x">As a part of the width.</param>
    /// <param name="y">As a part of the height.</param>
    /// <param name="i">The number of the pixel.</param>
    public bool GetIndexFloat(float x, float y, out int i) =>
        GetIndex((int)MathF.Floor(x * Tex.Width), (int)MathF.Floor(y * Tex.Height), out i);

    public float GetMask(int i) => _masked[i];

    public float GetNonMaskable(int i) => _nonMaskable[i];

    /// <summary>How much of a pixel can never be covered.</summary>
    public void SetNonMaskable(int i, float v)
    {
        _nonMaskableCount += v - _nonMaskable[i];
        _nonMaskable[i] = v;
    }

    public void Mask(int i, float m, MaskOperation op = MaskOperation.Set)
    {
        float amount = op switch
        {
            MaskOperation.Shift => _masked[i] + m,
            MaskOperation.Max => MathF.Max(_masked[i], m),
            MaskOperation.Min => MathF.Min(_masked[i], m),
            _ => m,
        };
        amount = MathF.Min(Math.Clamp(amount, 0, 1), 1 - _nonMaskable[i]);
        if (amount == _masked[i]) return;
        _maskedCount += amount - _masked[i];
        _masked[i] = amount;
        Show(i, MaskedColor * amount);
    }

    public void MaskAll()
    {
        for (int i = 0; i < _masked.Length; i++) Mask(i, 1);
    }

    private void Show(int i, Color color) => Tex[i % Tex.Width, i / Tex.Width] = color;
}
