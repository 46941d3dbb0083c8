/// <summary>Finds words in a name that other players should not have to read.</summary>
public static class BadWordChecker
{
    /// <summary>Short ones that stand within harmless words are left out.</summary>
    private static readonly string[] BadWords = [.. """
        arschloch asshole bastard bitch blowjob bollocks bullshit cocksucker cunt deepthroat dickhead dildo dumbass
        faggot fick fotze fuck handjob hitler holocaust hurensohn jackass jerkoff jizz kinderficker kkk kike masturbat
        missgeburt motherf mutterf nazi nigga nigger nutte orgasm paedophil pedophil penis piss porn pussy rapist retard
        scheisse scheiße schlampe schwuchtel shit siegheil slut spast sperm tranny vagina vergewaltig wanker whore wichser
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>Whether a text holds a bad word, also within a longer one or with blanks in between.</summary>
    public static bool ContainsBadWord(string text)
    {
        string letters = string.Concat(text.Where(static letter => !char.IsWhiteSpace(letter))).ToLowerInvariant();
        return Array.Exists(BadWords, letters.Contains);
    }
}
