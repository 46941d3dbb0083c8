/*
 * Publishes a made-up configuration of sales and offers once, when the component is created,
 * through an SDK root object that it adds to the scene itself. The sale's start is computed from
 * the clock, while most other values are fixed in the JSON. Then the video manager, if there is
 * one, is initialised.
 */
using Engine;
using IAAConfig;

/// <summary>Stands in for the makers: a sale begins with each minute and lasts for three quarters of it. Who starts again hears of the next.</summary>
public sealed class SaleBench : SceneComponent
{
    /// <summary>Hears of them, too.</summary>
    public IAAConfigManager? videos;

    /// <summary>
    /// Both in seconds, which leaves 15 between the end of one sale and the start of the next
    /// minute.
    /// </summary>
    private const double Minute = 60, Duration = 45;

    protected override void OnCreated()
    {
        // Rounds down to the full minute: 125 becomes 120, and that sale ends at 165. Starting
        // twice within a minute gives the same number, and so the same sale_id.
        double begins = Math.Floor(TimeUtils.CurrentSecondsUtc / Minute) * Minute;
        // Three braces enclose a value here, and fewer are plain JSON. Closing braces must
        // therefore not stand three in a row, which is why some have a space between them.
        // Invariant formatting keeps the numbers free of the machine's culture.
        new SceneObject("Makers").Add<MeridelSDKRootObject>().Publish(
            FormattableString.Invariant($$$"""
                {"blocks": [{"type": "sales", "block_configs": [{"name": "sales", "json_config": {
                    "dynamic_sale_offers": {"cactus": {
                        "sale_id": "{{{begins}}}", "product_id": "lunch_1", "start_time": {{{begins}}}, "duration": {{{Duration}}}, "quantity": 2,
                        "reward_bundle": {"bench@diamond": 30, "bench@points": 5},
                        "title": "http://sawmill.local/makers/sale.json", "background": "http://sawmill.local/makers/sale.png", "sale_value": "Cactuses not included."}},
                    "dynamic_sale_offer_groups": {"sales": {"offers": ["cactus"], "button_icon": "http://sawmill.local/makers/sale.png"}},
                    "lte_offer_configs": {"basket": {"product_id": "lunch_2"}, "dice": {"enable": false}},
                    "starter_pack_v3": {"duration": 30},
                    "iaa_configs": {"baker": {"delay_normal": "5-5", "iaa_offer_normal": 3}},
                    "sandwich_offer": {
                        "first_collection": {"order": ["cake"], "offer_configs": {"cake": {"duration": 10, "time_to_next": 5} } },
                        "general_collection": {"order": ["tea", "apple"], "offer_configs": {"tea": {"duration": 15}, "apple": {"duration": 15} },
                            "schedule": {"interval": 40, "starts": ["2026-01-01 00:00:00", "2026-01-01 00:00:20"]} } },
                    "piggy_bank_season": {"startTime": 0, "duration": 45, "interval": 60},
                    "piggy_bank_pigs": {"first": {"repeatable": false, "pig": {"duration": 20} }, "others": {"repeatable": false} },
                    "LTEOfferPayerGroupConfig": "non",
                    "PiggyV3PayerGroupConfig": "non"
                }}]}]}
                """), Selvane.Sdk.ConfigLoadType.Saved);
        videos?.Init();
    }
}
