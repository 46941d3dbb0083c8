namespace Engine;

/// <summary>When in the frame a tween moves.</summary>
public enum TweenStep { Normal, Late, Fixed }
