using Varrow;

/// <summary>Somebody tells the player what to do.</summary>
public class TutorialPhaseSpeech : TutorialPhase
{
    /// <summary>The key of a translation.</summary>
    [LocaleKey] public string text = "";

    /// <summary>Whoever speaks moves.</summary>
    public bool animateCharacter = true;

    public override string? Text => T._(text);

    public override bool AnimateCharacter => animateCharacter;
}
