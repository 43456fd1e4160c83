using System.Buffers.Text;
namespace QuillmoorGames;

/// <summary>
/// What a string of the IAB's Transparency and Consent Framework 2 says: which vendors may use the player's data, and for which
/// purposes, by consent or because they have a legitimate interest.
/// </summary>
public sealed record ConsentString(
    IReadOnlySet<int> VendorConsents, IReadOnlySet<int> VendorLegitimateInterests,
    IReadOnlySet<int> PurposeConsents, IReadOnlySet<int> PurposeLegitimateInterests)
{
    // Where the parts stand, in bits
    const int Purposes = 152, PurposeCount = 24, Vendors = 213;

    /// <summary>Reads its first segment, in which all this stands. A <see cref="FormatException"/> tells that it can't be read.</summary>
    public static ConsentString Parse(string text)
    {
        var bits = new Bits(Base64Url.DecodeFromChars(text.Split('.')[0])) { At = Purposes };
        var (consents, interests) = (bits.Flags(PurposeCount), bits.Flags(PurposeCount));
        bits.At = Vendors;
        return new(bits.Vendors(), bits.Vendors(), consents, interests);
    }

    sealed class Bits(byte[] bytes)
    {
        public int At;

        int Number(int length)
        {
            if (At + length > bytes.Length * 8) throw new FormatException("it is too short");
            var number = 0;
            for (var end = At + length; At < end; At++) number = number << 1 | bytes[At / 8] >> 7 - At % 8 & 1;
            return number;
        }

        /// <summary>The numbers, from 1, of the flags that are set.</summary>
        public HashSet<int> Flags(int count) => [.. Enumerable.Range(1, count).Where(_ => Number(1) == 1)];

        /// <summary>One flag each, or the ranges that are set.</summary>
        public HashSet<int> Vendors()
        {
            var last = Number(16);
            if (Number(1) == 0) return Flags(last);
            var vendors = new HashSet<int>();
            for (var ranges = Number(12); ranges > 0; ranges--)
            {
                var isRange = Number(1) == 1;
                var first = Number(16);
                for (var end = isRange ? Number(16) : first; first <= end; first++) vendors.Add(first);
            }
            return vendors;
        }
    }
}
