using Engine;

namespace KZRA.Core;

public static partial class StringUtils
{
    public const string Digits = "0123456789";
    public const string LettersUppercase = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    public const string LettersLowercase = "abcdefghijklmnopqrstuvwxyz";
    public const string Letters = LettersUppercase + LettersLowercase;
    public const string LettersLowerAndDigits = Digits + LettersLowercase;
    public const string LettersAndDigits = Digits + Letters;

    public static char RandomGUIDChar() => LettersAndDigits[GameRandom.Range(0, LettersAndDigits.Length)];

    /// <summary>An identifier for something that is made while the game runs.</summary>
    public static string RandomGUID(int digitsCount = 8) => RandomString(LettersAndDigits, digitsCount);

    public static string RandomString(string charList, int digitsCount) =>
        string.Create(Math.Max(digitsCount, 0), charList, static (text, chars) =>
        {
            foreach (ref char letter in text) letter = chars[GameRandom.Range(0, chars.Length)];
        });
}
