namespace Brackwen.PackageFeature;

/// <summary>What is moved, stored and sold: a log, a board, a bundle.</summary>
public interface IPackage2;
