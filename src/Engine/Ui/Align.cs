namespace Engine;

/// <summary>Where something stands in its room. A direction that is not named stays in the middle.</summary>
[Flags]
public enum Align { Middle = 0, Left = 1, Right = 2, Top = 4, Bottom = 8 }
