/// <summary>Hears when the pass above it ends and begins again.</summary>
public interface INewpassChild
{
    void OnPassEnd(Newpass pass) { }
    void OnPassRenew(Newpass pass) { }

    /// <summary>Called when all others have heard that the pass begins anew.</summary>
    void OnPassRenewed(Newpass pass) { }
}

/// <summary>Is called in every frame while the pass above it runs.</summary>
public interface INewpassUpdatee
{
    void OnCurrentPassManagedUpdate(Newpass pass, float dt);
}

/// <summary>Remembers which passes the player has had, and can forget it.</summary>
public interface INewpassResetForOldpass
{
    void ResetForOldpass();
}

/// <summary>What a season pass is about. Saves hold the numbers.</summary>
public enum NewpassType
{
    Normal = 0,
    Lunar = 1,
    Valentine = 10,
    Easter = 20,
}
