namespace Synth;

/// <summary>One note of a sound or of music. Time and length in seconds, pan from -1 (left) to 1.</summary>
internal sealed record Note(double Time, string Voice, double Hertz, double Length, double Level, double Pan, uint Seed);

/// <summary>A finished description: one version of an effect, one machine, or one music loop.</summary>
/// <param name="MusicSeconds">Length of a music loop; 0 for all others, which are as long as they sound.</param>
internal sealed record Piece(string Name, PieceSettings Settings, IReadOnlyList<Note> Notes, double MusicSeconds = 0)
{
    public bool IsMusic => MusicSeconds > 0;
    public bool Loops => IsMusic || Settings.Run != null;
}
