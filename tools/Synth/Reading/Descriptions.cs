/*
 * Reads a whole folder in its constructor and offers the result read-only. Each block goes to the
 * reader for its kind, and the readers of sounds and music look up the voices gathered before
 * them. The first mistake found ends the reading with an exception.
 */
namespace Synth;

/// <summary>All voices and pieces that a folder of texts describes.</summary>
internal sealed class Descriptions
{
    private readonly Dictionary<string, Voice> _voices = [];
    private readonly List<Piece> _pieces = [];

    public IReadOnlyDictionary<string, Voice> Voices => _voices;
    public IReadOnlyList<Piece> Pieces => _pieces;

    public Descriptions(string folder)
    {
        var names = new HashSet<string>();
        // Voices first: sounds of any file may use them.
        List<Block> blocks = [.. Block.ReadAll(folder).OrderBy(b => b.Kind != "voice")];
        foreach (Block block in blocks)
        {
            // The kind is part of the key, so a voice and a sound may share a name.
            if (!names.Add($"{block.Kind} {block.Name}")) throw block.Head.Mistake($"a second {block.Kind} \"{block.Name}\"");
            switch (block.Kind)
            {
                case "voice": _voices.Add(block.Name, VoiceReader.Read(block)); break;
                case "sound": _pieces.AddRange(SoundReader.Read(block, _voices)); break;
                case "music": _pieces.Add(MusicReader.Read(block, _voices)); break;
                default: throw block.Head.Mistake($"expected voice, sound or music, found \"{block.Kind}\"");
            }
        }
        // Checked last, since a piece may name a music that is read after it.
        foreach (Piece piece in _pieces)
            if (piece.Settings.Busy != "" && !names.Contains($"music {piece.Settings.Busy}"))
                throw blocks.First(b => b.Name == piece.Name).Head.Mistake($"unknown music \"{piece.Settings.Busy}\"");
    }
}
