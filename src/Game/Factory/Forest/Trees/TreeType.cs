namespace BrackwenTreeSystem;

/// <summary>What grows, by world. Content and saves hold the numbers.</summary>
public enum TreeType
{
    None = 0,
    W1_Pine = 100,
    W1_Poplar = 101,
    W1_Locust = 102,
    W1_Ash = 103,
    W1_Beech = 104,
    W1_Birch = 105,
    W1_Cedar = 106,
    W1_Cherry = 107,
    W1_Ebony = 108,
    W1_Elm = 109,
    W1_Fir = 110,
    W1_Ginkgo = 111,
    W1_Hickory = 112,
    W1_Magnolia = 113,
    W1_Mahogany = 114,
    W1_Maple = 115,
    W1_Oak = 116,
    W1_Redwood = 117,
    W1_Sycamore = 118,
    W1_Teak = 119,
    W1_Walnut = 120,
    WW_01 = 200,
    WW_02 = 201,
    WW_03 = 202,
    WM_01 = 300,
    WM_02 = 301,
    WM_03 = 302,
    BE_01 = 400,
    BE_02 = 401,
    BE_03 = 402,
    WT_01 = 500,
    WT_02 = 501,
    WT_03 = 502,
}

/// <summary>How seldom its cards are. Content holds the numbers.</summary>
public enum TreeKindRarity { None = 0, Normal = 1, Rare = 10, Epic = 20 }
