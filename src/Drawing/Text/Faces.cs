using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Finds the face for a font, and another one for each character that it lacks.</summary>
internal sealed class Faces
{
    private const string OwnFile = "fonts/Kerfling-Bold.ttf";

    private readonly Dictionary<string, Face> _byFile = [];
    private readonly Dictionary<(int Character, int Weight, string? Language), Face> _substitutes = [];
    private readonly Dictionary<(string Family, int Weight), Face> _bySystemName = [];

    public Face For(Font? font)
    {
        string file = font.Exists() && font.File != "" ? font.File : OwnFile;
        if (_byFile.TryGetValue(file, out Face? face)) return face;
        SKTypeface? typeface = SKTypeface.FromFile(ContentFolder.PlaceOf(file));
        if (typeface == null)
        {
            Log.Error($"\"{file}\" is no font.", font);
            typeface = SKTypeface.Default;
        }
        return _byFile[file] = new(typeface, typeface.FontWeight);
    }

    /// <param name="language">Tells apart the scripts that share their characters; null if the text does not say.</param>
    public Face For(int character, Face preferred, string? language)
    {
        if (preferred.Has(character)) return preferred;
        int weight = preferred.Typeface.FontWeight;
        if (_substitutes.TryGetValue((character, weight, language), out Face? face)) return face;
        SKFontStyle style = new(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        SKTypeface? typeface = SKFontManager.Default.MatchCharacter(null, style, language == null ? null : [language], character);
        if (typeface == null) face = preferred;
        else if (!_bySystemName.TryGetValue((typeface.FamilyName, weight), out face))
            _bySystemName[(typeface.FamilyName, weight)] = face = new(typeface, weight);
        return _substitutes[(character, weight, language)] = face;
    }
}
