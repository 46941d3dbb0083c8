namespace Synth;

/// <summary>What a voice needs to know of the note it sounds in. Length is how long the note is held, in seconds.</summary>
internal readonly record struct Tone(double Hertz, double Length, MachineRun? Run, uint Seed)
{
    private const double MiddleHertz = 293.66;

    /// <summary>Small wooden things ring shorter than large ones.</summary>
    public double Ring => Math.Clamp(Math.Sqrt(MiddleHertz / Hertz), 0.35, 1.8);
}
