using System.Numerics;

namespace Synth;

/// <summary>How a sound's power spreads over the frequencies.</summary>
internal sealed class Spectrum
{
    private const int Size = 4096;
    private const double Bin = (double)Wave.Rate / Size;
    private readonly double[] _power = new double[Size / 2];

    public Spectrum(float[] wave)
    {
        for (int at = 0; at == 0 || at + Size <= wave.Length; at += Size) AddFrame(wave, at);
    }

    /// <summary>The mean frequency, in Hz.</summary>
    public double Centre => _power.Select((p, i) => p * i * Bin).Sum() / Total;

    /// <summary>The share of the power above a frequency.</summary>
    public double Above(double hertz) => _power.Where((_, i) => i * Bin > hertz).Sum() / Total;

    private double Total => _power.Sum() + 1e-20;

    private void AddFrame(float[] wave, int at)
    {
        var data = new Complex[Size];
        // Fading the frame in and out keeps its edges from looking like clicks; a short sound has none.
        bool whole = wave.Length < Size;
        for (int n = 0; n < Size && at + n < wave.Length; n++)
            data[n] = wave[at + n] * (whole ? 1 : 0.5 - 0.5 * Math.Cos(2 * Math.PI * n / Size));
        Transform(data);
        for (int i = 0; i < _power.Length; i++)
            _power[i] += data[i].Real * data[i].Real + data[i].Imaginary * data[i].Imaginary;
    }

    /// <summary>The fast Fourier transform, in place.</summary>
    private static void Transform(Complex[] x)
    {
        for (int i = 1, j = 0; i < x.Length; i++)
        {
            int bit = x.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (x[i], x[j]) = (x[j], x[i]);
        }
        for (int length = 2; length <= x.Length; length <<= 1)
        {
            Complex turn = Complex.FromPolarCoordinates(1, -2 * Math.PI / length);
            for (int i = 0; i < x.Length; i += length)
            {
                Complex w = 1;
                for (int k = 0; k < length / 2; k++, w *= turn)
                {
                    Complex a = x[i + k], b = x[i + k + length / 2] * w;
                    (x[i + k], x[i + k + length / 2]) = (a + b, a - b);
                }
            }
        }
    }
}
