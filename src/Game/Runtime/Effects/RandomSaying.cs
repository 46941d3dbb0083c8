using Engine;
using KZRA.Core;
using Varrow;

namespace OstrelExtra;

/// <summary>Says something else each time it shows.</summary>
public sealed class RandomSaying : SceneComponent
{
    [Needed] public UiLabel label = null!;
    [LocaleKey] public List<string> texts = [];

    protected override void OnEnabled() => label.Text = T._(texts.GetRandom()!);
}
