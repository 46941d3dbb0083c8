namespace Synth;

/// <summary>What a description says of a whole sound; all its versions share it.</summary>
internal sealed class PieceSettings
{
    /// <summary>In LUFS.</summary>
    public double Loudness { get; set; } = -18;
    public double RoomShare { get; private set; }
    public double RoomSeconds { get; private set; } = 0.6;
    /// <summary>How loud the game plays it, from 0 to 1.</summary>
    public double Mix { get; private set; } = 1;
    /// <summary>The share of the music that stays while this sound begins.</summary>
    public double Hush { get; private set; } = 1;
    /// <summary>The music that takes over from this one in busy times.</summary>
    public string Busy { get; private set; } = "";
    /// <summary>How many variations of the sound there are, so that it can repeat without tiring.</summary>
    public int Versions { get; private set; } = 1;
    public MachineRun? Run { get; private set; }

    public void Read(Line line)
    {
        string word = line.Word("a setting");
        switch (word)
        {
            case "loudness": Loudness = line.Number(); break;
            case "room": (RoomShare, RoomSeconds) = (line.Amount(), line.Amount()); break;
            case "mix": Mix = line.Amount(); break;
            case "hush": Hush = line.Amount(); break;
            case "busy": Busy = line.Word("the name of a music"); break;
            case "versions": Versions = line.Count(); break;
            case "run": Run = ReadRun(line); break;
            default: throw line.Mistake($"unknown word \"{word}\"");
        }
        line.End();
    }

    private static MachineRun ReadRun(Line line)
    {
        var run = new MachineRun(line.Amount(), line.Amount(), line.Amount());
        return run.Start > MachineRun.Settle ? run : throw line.Mistake($"the start-up must be longer than {MachineRun.Settle} s");
    }
}
