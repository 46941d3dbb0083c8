/*
 * Draws sample lines in both weights on one sheet and saves it as a picture. Save sets up drawing
 * and a game run, makes a sheet with a column layout, and lets Add hang one label on it for each
 * sample, the heavy ones first. The layout is rebuilt after the last label and before the picture
 * is taken.
 */
using Drawing;
using Engine;

namespace Sawmill.Fonts;

/// <summary>A sheet with both weights at the sizes the game uses, to look at after a change.</summary>
internal static class Specimen
{
    /// <summary>
    /// The order here is the order of the labels. With the bold lines the sizes add up to 976,
    /// before any line spacing, on a sheet 1500 high.
    /// </summary>
    private static readonly (float Size, string Text)[] Heavy =
    [
        (190, "Kerfling"), (84, "ABCDEFGHIJKLMNOPQRSTUVWXYZ"), (84, "abcdefghijklmnopqrstuvwxyz &"),
        (84, "0123456789 $€£¥ % !? @ # ← → ↑ ↓"),
        (68, "12.3k   640 / 900   +1.2k / min   1:10:00   x10"), (68, "AVATAR  To  Te  Ty  LT  r.  11  17  “Wave”"),
        (42, "Zwölf Boxkämpfer jagen Viktor quer über den großen Sylter Deich."),
        (42, "Portez ce vieux whisky au juge blond qui fume, là-bas, l’été."),
        (42, "Pchnąć w tę łódź jeża lub ośm skrzyń fig."), (42, "Příliš žluťoučký kůň úpěl ďábelské ódy."),
        (42, "Árvíztűrő tükörfúrógép. Pijamalı hasta yağız şoföre güvendi."),
        (42, "Съешь же ещё этих мягких французских булок, да выпей чаю."),
        (42, "Чуєш їх, доцю, га? Кумедна ж ти, прощайся без ґольфів!"), (42, "Ξεσκεπάζω την ψυχοφθόρα βδελυγμία. Tiếng Việt đẹp."),
    ];

    private static readonly (float Size, string Text)[] Bold =
        [(34, "The quick brown fox jumps over the lazy dog."), (28, "A manager keeps it going while you are away. New orders in 04:12")];

    public static void Save(string file)
    {
        DrawingSide.Install();
        using GameRun run = new();
        UiRect sheet = SceneObject.NewRect("sheet").UiRect!;
        sheet.SizeDelta = new(1500, 1500);
        sheet.Object.Add<UiImage>().Color = Color.FromBytes(0xFD, 0xF0, 0xD5);
        UiColumn column = sheet.Object.Add<UiColumn>();
        column.Padding = new(56, 40, 56, 40);
        column.Align = Align.Top | Align.Left;
        // These names must match what Program writes, which is built from the family and weight
        // names in the text file; renaming either there means a change here.
        Font heavy = new() { File = "fonts/Kerfling-ExtraBold.ttf" }, bold = new() { File = "fonts/Kerfling-Bold.ttf" };
        foreach ((float size, string text) in Heavy) Add(sheet, heavy, size, text);
        foreach ((float size, string text) in Bold) Add(sheet, bold, size, text);
        sheet.RebuildLayout();
        // Does nothing if the folder exists; the path must name one.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // The picture's size repeats the sheet's, so change both together.
        UiPicture.Save(sheet, new(1500, 1500), file);
    }

    private static void Add(UiRect sheet, Font font, float size, string text)
    {
        UiLabel label = SceneObject.NewRect("line", sheet.Object).Add<UiLabel>();
        (label.Font, label.Size, label.Text, label.Color) = (font, size, text, Color.FromBytes(0x3C, 0x24, 0x17));
    }
}
