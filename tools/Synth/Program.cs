using System.Collections.Concurrent;
using Synth;

// Run in the project's folder. Renders all sounds; with "check" it measures the rendered ones and fails if one breaks a rule.
try
{
    var descriptions = new Descriptions("content/sounds");
    var folder = new SoundFolder("build/sounds");
    switch (args)
    {
        case []: return Render(descriptions, folder);
        case ["check"]: return Check(descriptions, folder);
        default:
            Console.Error.WriteLine("usage: Synth [check]");
            return 2;
    }
}
catch (DescriptionException mistake)
{
    Console.Error.WriteLine(mistake.Message);
    return 1;
}

static int Render(Descriptions descriptions, SoundFolder folder)
{
    // Music first, for it takes longest; so all processors stay busy.
    var pieces = descriptions.Pieces.OrderByDescending(p => p.IsMusic).ToList();
    folder.Finish([.. Partitioner.Create(pieces, true).AsParallel().AsOrdered().Select(piece =>
    {
        float[][] sound = Mixer.Render(piece, descriptions.Voices);
        folder.Write(piece, sound);
        return (piece, sound[0].Length);
    })]);
    return 0;
}

static int Check(Descriptions descriptions, SoundFolder folder)
{
    Measures[] measures = [.. descriptions.Pieces.AsParallel().AsOrdered().Select(piece => Measures.Of(piece, folder.Read(piece)))];
    string[] broken = [.. descriptions.Pieces.Zip(measures).SelectMany(p => Rules.Broken(p.First, p.Second))];
    Console.WriteLine(Measures.Head);
    foreach (Measures sound in measures) Console.WriteLine(sound);
    foreach (string rule in broken) Console.Error.WriteLine(rule);
    Console.WriteLine($"{measures.Length} sounds, {broken.Length} broken rules");
    return broken.Length == 0 ? 0 : 1;
}
