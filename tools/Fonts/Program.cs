/*
 * Reads the text file once, builds and writes one font file for each weight in it, and draws the
 * specimen sheet at the end.
 */
using Sawmill.Fonts;

// Draws the typeface from its skeletons. Equal text gives equal fonts.
string root = args.Length > 0 ? args[0] : Directory.GetCurrentDirectory();
Source source = new(Path.Combine(root, "tools/Fonts/kerfling.txt"));
foreach (Weight weight in source.Weights)
{
    Face face = new(source, weight);
    byte[] bytes = TrueType.Write(face, source);
    // Needs an existing folder and a family line in the text.
    File.WriteAllBytes(Path.Combine(root, $"content/fonts/{source.Info["family"]}-{weight.Name}.ttf"), bytes);
    Console.WriteLine($"{weight.Name}: {face.Shapes.Count} glyphs, {face.Kerning.Count} kerning pairs, {bytes.Length / 1024} KB");
}
Specimen.Save(Path.Combine(root, "build/fonts/specimen.png"));
