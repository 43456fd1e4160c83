using System.Security.Cryptography;
using System.Text;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Paddings;
using Org.BouncyCastle.Crypto.Parameters;
namespace QuillmoorGames;

/// <summary>
/// The cipher of the stores. A blob is 32 bytes of salt, 32 bytes of initialisation vector, and the text encrypted with Rijndael
/// in blocks of 256 bits (AES has only those of 128).
/// </summary>
static class Encryptor
{
    const int Keysize = 256;
    const int DerivationIterations = 1000;
    const int Bytes = Keysize / 8;                      // of the key, the salt, the vector and a block

    static string PassPhrase => (QMUtility.LoadConfig<HoardConfig>() ?? new()).PassPhrase;

    public static byte[] Encrypt(byte[] plain)
    {
        var (salt, vector) = (Generate256BitsOfRandomEntropy(), Generate256BitsOfRandomEntropy());
        return [.. salt, .. vector, .. Transform(true, Key(salt), vector, plain)];
    }

    public static byte[] Decrypt(byte[] blob)
    {
        if (blob.Length < 3 * Bytes) throw new CryptographicException("The blob is too short.");
        return Transform(false, Key(blob[..Bytes]), blob[Bytes..(2 * Bytes)], blob[(2 * Bytes)..]);
    }

    public static string Encrypt(string plain) => Convert.ToBase64String(Encrypt(Encoding.UTF8.GetBytes(plain)));
    public static string Decrypt(string blob) => Encoding.UTF8.GetString(Decrypt(Convert.FromBase64String(blob)));

    public static byte[] Generate256BitsOfRandomEntropy() => RandomNumberGenerator.GetBytes(Bytes);

    static byte[] Key(byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(PassPhrase), salt, DerivationIterations, HashAlgorithmName.SHA1, Bytes);

    internal static byte[] Transform(bool encrypt, byte[] key, byte[] vector, byte[] input)
    {
        var cipher = new PaddedBufferedBlockCipher(new CbcBlockCipher(new RijndaelEngine(Keysize)), new Pkcs7Padding());
        cipher.Init(encrypt, new ParametersWithIV(new KeyParameter(key), vector));
        return cipher.DoFinal(input);
    }
}
