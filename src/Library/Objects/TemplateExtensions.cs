using Engine;

namespace Varrow;

public static class TemplateExtensions
{
    /// <summary>A copy that is inactive and has not woken up yet, whatever its template is.</summary>
    public static T CloneInactive<T>(this T template, SceneObject parent) where T : SceneComponent
    {
        // Below something inactive, copies do not wake up.
        SceneObject shelter = SceneObject.NewRect("Shelter", parent);
        shelter.Active = false;
        T copy = template.Clone(shelter);
        copy.Object.Active = false;
        copy.Transform.SetParent(parent.Transform, keepWorldPlace: false);
        shelter.DestroyNow();
        return copy;
    }
}
