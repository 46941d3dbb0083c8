using System.Runtime.CompilerServices;
using Brackwen.PackageFeature;
using Engine;

namespace Brackwen.StorageFeature;

/// <summary>Remembers where each package is seen, so that it goes on from there wherever it comes next.</summary>
public static class PackageSights
{
    [RunState] private static readonly ConditionalWeakTable<IPackage2, Sight> Sights = [];

    /// <summary>Null if it was never seen.</summary>
    public static Sight? Find(IPackage2 package)
    {
        if (!Sights.TryGetValue(package, out Sight? sight)) return null;
        sight.Follow();
        return sight;
    }

    public static void Show(IPackage2 package, SceneComponent model) => Sights.GetOrCreateValue(package).Model = model;

    /// <summary>For what is not in a storage yet, such as a log beside its tree.</summary>
    public static void Leave(IPackage2 package, SceneComponent model)
    {
        Sight sight = Sights.GetOrCreateValue(package);
        if (sight.Model.Exists() && sight.Model != model) return;
        sight.Model = model;
        sight.Follow();
        sight.Model = null;
    }

    public static bool IsShownBy(IPackage2 package, SceneComponent? model) => Sights.TryGetValue(package, out Sight? sight) && sight.Model == model;

    public sealed class Sight
    {
        public SceneComponent? Model { get; internal set; }

        public Vector3 Position { get; private set; }

        public Quaternion Rotation { get; private set; }

        internal void Follow()
        {
            if (Model.Exists()) (Position, Rotation) = (Model.Transform.Position, Model.Transform.Rotation);
        }
    }
}
