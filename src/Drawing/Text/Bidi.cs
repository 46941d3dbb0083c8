using Engine;
using ICU4N;
using D = ICU4N.Globalization.UCharacterDirection;

namespace Drawing;

/// <summary>
/// Which way each letter of a paragraph runs, by the Unicode rules for mixed directions. Embedding controls have no effect, and a sign
/// always stays before its number.
/// </summary>
internal static class Bidi
{
    private const string Opening = "([{«", Closing = ")]}»";

    /// <summary>Odd levels run leftwards, even ones rightwards; null if everything runs rightwards.</summary>
    /// <param name="fromRight">Whoever reads it begins at the right. Else the first letter decides.</param>
    public static byte[]? Levels(ReadOnlySpan<char> paragraph, bool fromRight = false)
    {
        if (!HasLeftwardLetters(paragraph) && !(fromRight && paragraph.Contains(StyledText.SpriteLetter))) return null;
        D[] kinds = new D[paragraph.Length];
        for (int i = 0; i < kinds.Length; i++)
        {
            bool isPair = char.IsHighSurrogate(paragraph[i]) && i + 1 < kinds.Length && char.IsLowSurrogate(paragraph[i + 1]);
            kinds[i] = UChar.GetDirection(isPair ? char.ConvertToUtf32(paragraph[i], paragraph[i + 1]) : paragraph[i]);
            if (isPair) kinds[++i] = kinds[i - 1];
        }
        byte around = (byte)(!fromRight && Array.Find(kinds, k => k is D.LeftToRight || IsLeftward(k)) == D.LeftToRight ? 0 : 1);
        D outside = around == 0 ? D.LeftToRight : D.RightToLeft;
        int text = kinds.Length;
        while (text > 0 && kinds[text - 1] is D.WhiteSpaceNeutral or D.SegmentSeparator) text--;
        ResolveNumbers(kinds, outside);
        ResolveBrackets(paragraph, kinds, outside);
        ResolveNeutrals(kinds, outside);

        byte[] levels = new byte[kinds.Length];
        for (int i = 0; i < levels.Length; i++)
        {
            int deeper = kinds[i] switch
            {
                D.LeftToRight => around,
                D.RightToLeft => 1 - around,
                _ => 2 - around,
            };
            levels[i] = i < text ? (byte)(around + deeper) : around;
        }
        return levels;
    }

    private static bool HasLeftwardLetters(ReadOnlySpan<char> text)
    {
        foreach (char c in text)
            if (c is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC' or '\u200F'
                or '\uD802' or '\uD803' or '\uD83A' or '\uD83B')
                return true;
        return false;
    }

    private static bool IsLeftward(D kind) => kind is D.RightToLeft or D.RightToLeftArabic;

    private static bool IsNumber(D kind) => kind is D.EuropeanNumber or D.ArabicNumber;

    private static void ResolveNumbers(D[] kinds, D outside)
    {
        NameNumbers(kinds, outside);
        JoinSeparators(kinds);
        JoinTerminators(kinds);
        JoinLetters(kinds, outside);
    }

    /// <summary>Marks belong to the letter before them, and numbers among Arabic letters are Arabic.</summary>
    private static void NameNumbers(D[] kinds, D outside)
    {
        D before = outside, strong = outside;
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] == D.DirNonSpacingMark) kinds[i] = before;
            before = kinds[i];
            if (kinds[i] == D.EuropeanNumber && strong == D.RightToLeftArabic) kinds[i] = D.ArabicNumber;
            else if (kinds[i] == D.LeftToRight || IsLeftward(kinds[i])) strong = kinds[i];
        }
    }

    /// <summary>1,000 is one number, and so is +5.</summary>
    private static void JoinSeparators(D[] kinds)
    {
        for (int i = 0; i < kinds.Length - 1; i++)
        {
            if (kinds[i] == D.EuropeanNumberSeparator && IsNumber(kinds[i + 1]) && (i == 0 || !IsNumber(kinds[i - 1]))) kinds[i] = kinds[i + 1];
            if (i == 0) continue;
            bool joins = kinds[i] == D.CommonNumberSeparator && IsNumber(kinds[i - 1])
                || kinds[i] == D.EuropeanNumberSeparator && kinds[i - 1] == D.EuropeanNumber;
            if (joins && kinds[i + 1] == kinds[i - 1]) kinds[i] = kinds[i - 1];
        }
    }

    /// <summary>In 5% and $5 the sign is part of the number.</summary>
    private static void JoinTerminators(D[] kinds)
    {
        for (int i = 0; i < kinds.Length;)
        {
            int end = i;
            while (end < kinds.Length && kinds[end] == D.EuropeanNumberTerminator) end++;
            if (end > i && (i > 0 && kinds[i - 1] == D.EuropeanNumber || end < kinds.Length && kinds[end] == D.EuropeanNumber))
                kinds.AsSpan(i, end - i).Fill(D.EuropeanNumber);
            i = end + 1;
        }
    }

    /// <summary>Lets a number run on with rightward letters before it.</summary>
    private static void JoinLetters(D[] kinds, D outside)
    {
        D strong = outside;
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] == D.RightToLeftArabic) kinds[i] = D.RightToLeft;
            if (kinds[i] is D.LeftToRight or D.RightToLeft) strong = kinds[i];
            else if (kinds[i] == D.EuropeanNumber && strong == D.LeftToRight) kinds[i] = D.LeftToRight;
        }
    }

    /// <summary>
    /// Both brackets of a pair go the same way: that of the text around it, unless all within and the text before go the other.
    /// </summary>
    private static void ResolveBrackets(ReadOnlySpan<char> text, D[] kinds, D outside)
    {
        Stack<int> open = [];
        for (int end = 0; end < text.Length; end++)
        {
            if (Opening.Contains(text[end])) open.Push(end);
            int pair = Closing.IndexOf(text[end]);
            if (pair < 0 || open.Count == 0 || text[open.Peek()] != Opening[pair]) continue;
            int start = open.Pop();
            if (Array.Exists(kinds[(start + 1)..end], kind => StrongOf(kind) == outside)) kinds[start] = kinds[end] = outside;
            else if (Array.Exists(kinds[(start + 1)..end], static kind => StrongOf(kind) != null))
                kinds[start] = kinds[end] = StrongBefore(kinds, start) ?? outside;
        }
    }

    private static D? StrongBefore(D[] kinds, int place)
    {
        for (int i = place - 1; i >= 0; i--)
            if (StrongOf(kinds[i]) is { } strong) return strong;
        return null;
    }

    /// <summary>What has no direction of its own joins equal neighbours, or else the paragraph.</summary>
    private static void ResolveNeutrals(D[] kinds, D outside)
    {
        for (int i = 0; i < kinds.Length; i++)
        {
            if (StrongOf(kinds[i]) != null) continue;
            int end = i;
            while (end < kinds.Length && StrongOf(kinds[end]) == null) end++;
            D before = i == 0 ? outside : StrongOf(kinds[i - 1])!.Value;
            D after = end == kinds.Length ? outside : StrongOf(kinds[end])!.Value;
            kinds.AsSpan(i, end - i).Fill(before == after ? before : outside);
            i = end - 1;
        }
    }

    /// <summary>Numbers count as leftward for their surroundings.</summary>
    private static D? StrongOf(D kind) => kind switch
    {
        D.LeftToRight => D.LeftToRight,
        D.RightToLeft or D.EuropeanNumber or D.ArabicNumber => D.RightToLeft,
        _ => null,
    };
}
