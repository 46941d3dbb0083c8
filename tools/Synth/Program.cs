using System.Collections.Concurrent;
using Sawmill.Synth;

// Run in the project's folder. "check" also measures every sound and fails if one breaks a rule.
bool check = args is ["check"];
if (args.Length > 0 && !check)
{
    Console.Error.WriteLine("usage: Synth [check]");
    return 2;
}
try
{
    var descriptions = new Descriptions("content/sounds");
    var folder = new SoundFolder("build/sounds");
    // Music first, for it takes longest; so all processors stay busy.
    var results = Partitioner.Create(descriptions.Pieces.OrderByDescending(p => p.IsMusic).ToList(), true)
        .AsParallel().AsOrdered().Select(piece =>
        {
            float[][] sound = Mixer.Render(piece, descriptions.Voices);
            folder.Write(piece, sound);
            return (Piece: piece, Samples: sound[0].Length, Measures: check ? Measures.Of(piece, sound) : null);
        }).ToList();
    folder.Finish([.. results.Select(r => (r.Piece, r.Samples))]);
    if (!check) return 0;

    Console.WriteLine(Measures.Head);
    foreach (var result in results) Console.WriteLine(result.Measures);
    string[] broken = [.. results.SelectMany(r => Rules.Broken(r.Piece, r.Measures!))];
    foreach (string rule in broken) Console.Error.WriteLine(rule);
    Console.WriteLine($"{results.Count} sounds, {broken.Length} broken rules");
    return broken.Length == 0 ? 0 : 1;
}
catch (DescriptionException mistake)
{
    Console.Error.WriteLine(mistake.Message);
    return 1;
}
