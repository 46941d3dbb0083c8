using BrackwenTreeSystem;

namespace Brackwen.PackageFeature;

/// <summary>What is moved, stored and sold: a log, a board, a bundle.</summary>
public interface IPackage2
{
    /// <summary>What its wood comes from; null if that does not matter.</summary>
    TreeKind? TreeKind { get; }
}
