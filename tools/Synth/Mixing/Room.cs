/*
 * Turns single samples into an echoing left and right pair. Step reads all the lines, dulls and
 * weakens their output, then feeds it back mixed with the input. State carries over between calls,
 * so samples must come in order.
 */
namespace Synth;

/// <summary>A small room: eight delay lines that feed each other, duller with every round.</summary>
internal sealed class Room
{
    private static readonly int[] Sizes = [1031, 1327, 1523, 1871, 2053, 2311, 2539, 2917];
    private readonly double[][] _lines = [.. Sizes.Select(s => new double[s])];
    private readonly double[] _keep, _dull = new double[8], _out = new double[8];
    private readonly int[] _at = new int[8];
    private readonly Filter _high = new();

    public Room(double seconds)
    {
        // Dulling aside, sound falls to 0.001 within the given seconds; at 0.6 s the line of 1031
        // samples keeps 0.78 a round.
        _keep = [.. Sizes.Select(s => Math.Pow(0.001, s / (seconds * Wave.Rate)))];
        _high.Set(170, 0.7);
    }

    public (double Left, double Right) Step(double x)
    {
        x = _high.High(x);
        double sum = 0;
        for (int i = 0; i < _dull.Length; i++)
        {
            _dull[i] += 0.38 * (_lines[i][_at[i]] - _dull[i]);
            sum += _out[i] = _dull[i] * _keep[i];
        }
        for (int i = 0; i < _lines.Length; i++)
        {
            // Taking a quarter of the sum from each of eight lines preserves energy, so only the
            // two losses above make it decay.
            _lines[i][_at[i]] = _out[i] - sum / 4 + x;
            if (++_at[i] == Sizes[i]) _at[i] = 0;
        }
        return (0.35 * (_out[0] - _out[2] + _out[4] - _out[6]), 0.35 * (_out[1] - _out[3] + _out[5] - _out[7]));
    }
}
